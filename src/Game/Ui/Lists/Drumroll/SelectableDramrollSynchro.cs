namespace Vivevu.Ui;

/// <summary>Couples drum rolls: the one that the player moves leads, and the others go as many cells.</summary>
public sealed class SelectableDramrollSynchro
{
    private const int StepsPerTick = 3;

    private readonly List<SelectableDramroll> list = [];
    private SelectableDramroll? leader;
    private int soundFrame;

    public void AddDramroll(SelectableDramroll roll) => list.Add(roll);

    /// <summary>A roll was dragged to the right by so many cells.</summary>
    public void OnMove(SelectableDramroll target, float offset)
    {
        if (!Leads(target))
            return;

        foreach (var roll in list)
        {
            if (roll == target)
                continue;

            roll.SemiAuto();
            roll.MovePosOffset(offset);
        }

        if (--soundFrame > 0)
            return;

        UiSound.Play(SE_PACK00.Cue.ST_HOUDAI);
        soundFrame = StepsPerTick;
    }

    /// <summary>A roll was let go.</summary>
    public void OnMoveEnd(SelectableDramroll target)
    {
        if (leader != target)
            return;

        EndWith(static roll => roll.OnPointerUp());
        soundFrame = 0;
    }

    /// <summary>The cell that stands so many places to the right of a roll's middle was tapped.</summary>
    public void OnMoveCritical(SelectableDramroll target, int addId)
    {
        if (Leads(target))
            EndWith(roll => roll.OnSelect(roll.GetCenterItem() + addId));
    }

    // The followers report their moves too; only the first roll of a joint move is heard.
    private bool Leads(SelectableDramroll roll) => (leader ??= roll) == roll;

    private void EndWith(Action<SelectableDramroll> follow)
    {
        foreach (var roll in list.Where(roll => roll != leader))
            follow(roll);

        leader = null;
        UiSound.Play(SE_PACK00.Cue.ST_SELECT);
    }
}
