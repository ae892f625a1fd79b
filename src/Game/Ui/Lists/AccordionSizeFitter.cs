using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a sheet with accordions: the sheet is as much shorter as they have slid in.</summary>
public sealed class AccordionSizeFitter(params IReadOnlyList<Accordion> accordions) : Node
{
    private Vector2 originSize;

    public override void LateUpdate(float seconds)
        => Parent!.Size = originSize - new Vector2(0, accordions.Sum(static accordion => Math.Abs(accordion.moveDelta)));

    protected override void OnCreated() => originSize = Parent!.Size;
}
