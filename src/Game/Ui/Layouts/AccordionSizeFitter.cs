using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a view that shares its room with accordions: the view grows by as much as they have slid in.</summary>
public sealed class AccordionSizeFitter(params IReadOnlyList<Accordion?> accordions) : Node
{
    private Vector2 originSize;

    public override void LateUpdate(float seconds)
    {
        var freed = 0f;

        for (var i = 0; i < accordions.Count; i++)
            freed += Math.Abs(accordions[i].OrNone()?.moveDelta ?? 0);

        Parent!.Size = originSize + new Vector2(0, freed);
    }

    protected override void OnCreated() => originSize = Parent!.Size;
}
