using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;

namespace Vivevu.Player;

public sealed partial class ItemResources
{
    /// <summary>So many of one item.</summary>
    public sealed record Data(Type type, int id, int num, long get_date, string name)
    {
        public int num { get; private set; } = num;

        /// <summary>The small picture, if its atlas is in memory.</summary>
        public Picture? sprite => GetItemSprite(type, id);

        /// <summary>Counts more of it, until the server's next list replaces the stack.</summary>
        public IEnumerator NumAdd(int value)
        {
            yield return StaticAPI.IEAddItem(instance!, type, id, value);
            num += value;
        }

        /// <summary>Counts fewer of it, once the server has agreed.</summary>
        public IEnumerator NumSub(int value)
        {
            yield return StaticAPI.IESubItem(instance!, type, id, value);
            num -= value;
        }
    }
}
