using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The collection of picture cards.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IEGetHanafudaList(Node tgt, Action<List<object?>>? endAction)
        => Strict(tgt, Urls.api_hanafuda_list, [], reply => DataOf(reply).ListOrEmpty(ReplyKey.List), endAction);

    /// <summary>Exchanges a set. The result holds its new counters, or is null when nothing could be exchanged.</summary>
    public static IEnumerator IEExchangeHanafuda(Node tgt, long id_yaku, Action<List<object?>?>? endAction)
        => Coded(tgt, Urls.api_hanafuda_exchange, new Values { { CardKey.Set, id_yaku } }, (code, reply) =>
        {
            if (code == 0)
                return DataOf(reply).List(CardKey.Counters);

            Dialogs.Simple("交換できるアイテムがありませんでした。", "花札", Dialogs.Text("common_check"));
            return null;
        }, endAction);
}
