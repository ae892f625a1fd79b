namespace Vivevu.StageSelect;

/// <summary>The items that can be taken into a stage, place by place, and which of them are chosen.</summary>
public sealed class StartItems
{
    private readonly Place[] places;
    private readonly bool[] isChosen;

    /// <param name="ids">An item for each place, 0 for none.</param>
    /// <param name="owned">How many of an item the player has.</param>
    /// <param name="rental">What the first item costs a player who has none.</param>
    public StartItems(IReadOnlyList<int> ids, Func<int, int> owned, int rental, long coins)
    {
        places = [.. ids.Select((id, place)
            => new Place(id, id == 0 ? 0 : owned(id), id != 0 && place == 0 && owned(id) == 0, rental, coins >= rental))];
        isChosen = new bool[places.Length];
    }

    public IReadOnlyList<Place> Places => places;

    /// <summary>The chosen items in the order of the places that could be chosen, with 0 for those left behind.</summary>
    public IEnumerable<int> Chosen => Enumerable.Range(0, places.Length)
        .Where(place => places[place].CanBeTaken)
        .Select(place => isChosen[place] ? places[place].Id : 0);

    /// <summary>The chosen item that the player doesn't own; 0 for none.</summary>
    public int Rented => places is [{ IsRental: true } first, ..] && isChosen[0] ? first.Id : 0;

    /// <summary>Takes an item along, or leaves it behind. Two places can offer the same one; nobody takes more than they have.</summary>
    public bool Toggle(int place)
    {
        var item = places[place];

        if (!item.CanBeTaken)
            return false;

        var taken = Enumerable.Range(0, places.Length).Count(other => isChosen[other] && places[other].Id == item.Id);
        isChosen[place] = !isChosen[place] && taken < Math.Max(item.Owned, item.IsRental ? 1 : 0);
        return isChosen[place];
    }

    public readonly record struct Place(int Id, int Owned, bool IsRental, int Price, bool CanPay)
    {
        public bool IsEmpty => Id == 0;

        public bool CanBeTaken => !IsEmpty && (Owned > 0 || (IsRental && CanPay));
    }
}
