using System.Text.Json.Serialization;
using Vivevu.Server.Events;
using Vivevu.Server.Friends;
using Vivevu.Server.Garden;
using Vivevu.Server.Home;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.MixingShop;
using Vivevu.Server.Puzzle;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Units;

namespace Vivevu.Server.Player;

/// <summary>All that the server knows of one player. It is loaded, changed and saved as a whole.</summary>
/// <remarks>
/// A property that is added, renamed or removed needs a step in <see cref="AccountFormat"/>.
/// A new time that something waits for belongs into <see cref="ClockRepair"/> too.
/// </remarks>
public sealed class Account
{
    public int Version { get; set; } = AccountFormat.Version;

    public long Id { get; set; }

    public Credentials Credentials { get; set; } = new();

    /// <summary>The code and password for moving the account to another device.</summary>
    [JsonPropertyName("Passage")]
    public DeviceTransfer Transfer { get; set; } = new();

    [JsonPropertyName("BornAt")]
    public long CreatedAt { get; set; }

    public long SeenAt { get; set; }

    /// <summary>The last login on another day than that of <see cref="SeenAt"/>.</summary>
    public long SeenBefore { get; set; }

    public Profile Profile { get; set; } = new();

    public Purse Purse { get; set; } = new();

    public int RankExp { get; set; }

    public Stamina Stamina { get; set; } = new();

    public Tutorials Tutorials { get; set; } = new();

    public Roster Units { get; set; } = new();

    public Stock Items { get; set; } = new();

    public StageBook Stages { get; set; } = new();

    public Play Play { get; set; } = new();

    [JsonPropertyName("Deeds")]
    public MissionCounters Counters { get; set; } = new();

    public LoginCalendar Logins { get; set; } = new();

    public PresentBox Presents { get; set; } = new();

    public MixingTable Mixing { get; set; } = new();

    public PeachTree Peaches { get; set; } = new();

    /// <summary>How often each set of cards was exchanged.</summary>
    public Dictionary<int, int> ExchangedCards { get; set; } = [];

    public PlantGarden Garden { get; set; } = new();

    public EventBook Events { get; set; } = new();

    public FriendBook Friends { get; set; } = new();

    /// <summary>The notices that were opened.</summary>
    public HashSet<int> ReadNotices { get; set; } = [];
}
