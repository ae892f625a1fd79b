using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The rules that work on the board, each family in a class of its own.</summary>
public sealed partial class PazzleArray
{
    private const int IvyPage = 17;
    private const int CloudPage = 20;

    private readonly BoardMatch match;
    private readonly BoardFall fall;
    private readonly BoardWindow window;
    private readonly ClearJudge judge;
    private readonly NearEffects nearEffects;
    private readonly FixedPieces fixedPieces;
    private readonly AreaEffects areaEffects;
    private readonly ChangingPieces changingPieces;
    private readonly ChainLines chains;
    private readonly IvyRows ivies;
    private readonly UfoHops ufos;
    private readonly Gears gears;
    private readonly Tunnels tunnels;
    private readonly Balloons balloons;
    private readonly IceField iceField;

    // Matching and falling

    public List<PazzleBubble>? GetConnectBubbles(int x, int y) => match.GetConnectBubbles(x, y);

    public IEnumerator IEJudgeConnect() => match.IEJudgeConnect();

    public List<PazzleBubble>? GetFallBubbles(int x, int y) => fall.GetFallBubbles(x, y);

    public IEnumerator IEJudgeFall() => fall.IEJudgeFall();

    /// <summary>Takes a piece off the board and breaks it, without waiting.</summary>
    public void Break(PazzleBubble piece, BreakEffect effect = BreakEffect.Burst)
        => stage.clock.Start(IEBreak(piece, effect));

    public IEnumerator IEBreak(PazzleBubble piece, BreakEffect effect = BreakEffect.Burst)
    {
        Empty(piece);
        yield return piece.IEOnBreakBubble(effect, score: true, gimmickEffect: false);
    }

    /// <summary>Breaks the landed shot, unless something in this turn has done so already.</summary>
    internal IEnumerator IEBreakShot()
    {
        if (destroy_lastset || lastSet is not { } shot)
            yield break;

        destroy_lastset = true;
        yield return IEBreak(shot);
    }

    /// <summary>The same with another look, and without waiting.</summary>
    internal void SpendShot(BreakEffect effect)
    {
        if (!destroy_lastset && lastSet is { } shot)
        {
            destroy_lastset = true;
            Break(shot, effect);
        }
    }

    /// <summary>Takes a piece off the board and lets it fall.</summary>
    internal void Drop(PazzleBubble piece)
    {
        Empty(piece);
        OnFallBubbleCount++;
        stage.player.dropCount++;
        piece.OnFallBubble();
    }

    /// <summary>Puts a new piece of a kind in the place of another, which breaks without scoring.</summary>
    internal PazzleBubble Replace(PazzleBubble old, int kind, BreakEffect effect)
    {
        var piece = stage.resources.CreateBubble(kind, old.Position);
        SetBubble(piece, old.posX, old.posY, isLastSet: false);
        stage.clock.Start(old.IEOnBreakBubble(effect, score: false, gimmickEffect: false));
        return piece;
    }

    /// <summary>Breaks the hooks and gears that hold nothing any more, and drops what is loose.</summary>
    internal IEnumerator IESettle()
    {
        yield return IEBreakFulcrum();
        yield return IEJudgeFall();
    }

    // Metal mode: shots pass through pieces, and bounce off hooks, chains and the ceiling

    public bool metalFlag { get; private set; }

    internal void SetSkillMetal() => SetMetal(true);

    internal void ResetTopAndFulcrum() => SetMetal(false);

    private void SetMetal(bool isOn)
    {
        metalFlag = isOn;
        lastSet = lastHit = null;
        Version++;
    }

    // What the player sees of the board, and whether the stage is won

    /// <summary>Where the board stands in the field; it rises with the number of its rows.</summary>
    public Vector2 Position => window.Position;

    public int posLine => window.posLine;

    public int GetBottomLine() => window.GetBottomLine();

    public int GetStartLine() => window.GetStartLine();

    public Vector2 GetTopPos(int line) => window.GetTopPos(line);

    public IEnumerator IEJudgePosition() => window.IEJudgePosition();

    public List<int> GetBubbleIDNum() => window.GetBubbleIDNum();

    /// <summary>The colours in play, the lowest first.</summary>
    internal List<int> SortedColours()
    {
        var colours = GetBubbleIDNum();
        colours.Sort();
        return colours;
    }

    /// <summary>Draws one of the colours in play, however few bubbles it has.</summary>
    internal int AnyColour()
    {
        var colours = SortedColours();
        return colours[stage.random.Next(colours.Count)];
    }

    public bool JudgeClear() => judge.JudgeClear();

    public bool willbeClear => judge.willbeClear;

    /// <summary>New pages about what this board has: <paramref name="pageOf"/> knows the page of a kind, or none.</summary>
    public List<int> GetTutorialGimmickIds(Func<BubbleType, int?> pageOf, Func<int, bool> isSeen)
    {
        var kinds = FromAbove().Select(piece => piece.Type).Where(kind => kind > BubbleType.Chara_4);

        // A chain over a full row has no piece of its own.
        var pages = kinds.Concat(listChains.Select(_ => BubbleType.Chain)).Select(pageOf).OfType<int>()
            .Concat(listIvys.Select(_ => IvyPage)).Concat(stage.sky.Clouds.Select(_ => CloudPage));

        return [.. pages.Distinct().Where(page => !isSeen(page))];
    }

    /// <summary>Looks over the freshly built board: the rows in view, and how much there is to do.</summary>
    public void Open()
    {
        window.ShowLowestRows();
        judge.Open();

        stage.clock.Start(IECheckTunnelOut());
        stage.clock.Start(IECheckCloudLock());

        // Nothing counts yet: this only wakes what is in view.
        stage.clock.Start(IETimerCountDown());
        stage.clock.Start(IEChangeBonusBubble());
    }

    // Gears, hooks and tunnels

    public void IsRotateFulcrumArea(int x, int y) => gears.IsRotateFulcrumArea(x, y);

    public bool RotateFulcrum() => gears.RotateFulcrum();

    public IEnumerator IEBreakFulcrum() => fixedPieces.IEBreakFulcrum();

    public PazzleBubble? SearchTunnelOutPoint() => tunnels.SearchTunnelOutPoint();

    public IEnumerator IECheckTunnelOut() => tunnels.IECheckTunnelOut();

    public IEnumerator IESwallow(PazzleBubble shot, PazzleBubble entrance) => tunnels.IESwallow(shot, entrance);

    // Pieces that react to a shot

    public IEnumerator IEOnHitBubbleEffect(PazzleBubble hit, PazzleBubble? shot) => nearEffects.IEOnHitBubbleEffect(hit, shot);

    public IEnumerator IEOnNearBubbleEffect(int x, int y, int color) => nearEffects.IEOnNearBubbleEffect(x, y, color);

    public void CheckNearBubbleId(int x, int y, List<PazzleBubble> rainbows) => nearEffects.CheckNearBubbleId(x, y, rainbows);

    public IEnumerator IECheckHelpRainbow() => nearEffects.IECheckHelpRainbow();

    public IEnumerator IEBomb(int x, int y, bool skill, int level) => areaEffects.IEBomb(x, y, skill, level);

    public IEnumerator IEAirBomb(PazzleBubble bomb) => areaEffects.IEAirBomb(bomb);

    public IEnumerator IEGimmickLightning(int x, int y) => areaEffects.IEGimmickLightning(x, y);

    public IEnumerator IEGimmickBreak(PazzleBubble gimmick) => areaEffects.IEGimmickBreak(gimmick);

    public void SetBalloonCenter() => balloons.SetBalloonCenter();

    public IEnumerator IEBalloonHit(PazzleBubble part, int color) => balloons.IEHit(part, color);

    public IEnumerator IEBalloonBreak(PazzleBubble balloon) => balloons.IEBalloonBreak(balloon);

    public IEnumerator IEIceConnect(int x, int y) => iceField.IEIceConnect(x, y);

    // Pieces that count and change from turn to turn

    public void ChangeChameleonBubble() => changingPieces.ChangeChameleonBubble();

    public void UpdateUnknownRamdowNumber() => changingPieces.UpdateUnknownRamdowNumber();

    public IEnumerator IEUnknown(PazzleBubble unknown) => changingPieces.IEUnknown(unknown);

    public IEnumerator IEChangeBonusBubble() => changingPieces.IEChangeBonusBubble();

    public IEnumerator IETimerCountDown() => changingPieces.IETimerCountDown();

    public void ResetTimerBomb() => changingPieces.ResetTimerBomb();

    // Clouds, chains, ivy, UFOs and the search

    /// <summary>Locks what lies under a cloud, and frees the rest.</summary>
    public IEnumerator IECheckCloudLock()
    {
        foreach (var piece in FromBelow())
            piece.lock_Cloud = GetCloud(piece) is not null;

        yield break;
    }

    public PazzleCloud? GetCloud(PazzleBubble piece)
    {
        foreach (var cloud in stage.sky.Clouds)
        {
            if (cloud.Covers(piece.FieldPosition))
                return cloud;
        }

        return null;
    }

    public IReadOnlyList<PazzleChainMain> listChains => chains.Lines;

    public void InitChain(PazzleStageData data) => chains.InitChain(data);

    public IEnumerator IECheckChain_Lock() => chains.IECheckChain_Lock();

    public IEnumerator IECheckBreakChain() => chains.IECheckBreakChain();

    /// <summary>Opens the keyhole on a piece, if it has one, and then breaks what no longer has any.</summary>
    public IEnumerator IEChainLockBreak(int x, int y) => chains.IEChainLockBreak(x, y);

    /// <summary>Opens a keyhole alone; the caller lets the chains be tested when it has opened all.</summary>
    internal void OpenKeyhole(PazzleBubble piece) => chains.Open(piece);

    public IReadOnlyList<PazzleIvy> listIvys => ivies.listIvys;

    public int GetIvyTotalNum() => listIvys.Count;

    public void InitIvy(PazzleStageData data) => ivies.InitIvy(data);

    public IEnumerator IEIvyMove(bool wait) => ivies.IEIvyMove(wait);

    public IEnumerator IEIvyBreak(int num) => ivies.IEIvyBreak(num);

    public IEnumerator IEUFOMove() => ufos.IEUFOMove();

    public IEnumerator IESearch() => window.IESearch(stage);

    // The last shot can be taken back

    /// <summary>The play before the last shot; none after an undo, or where shots aren't counted.</summary>
    internal BoardBackup? backup { get; private set; }

    public bool CanReplay => backup is not null;

    public void PazzleBackup() => backup = new BoardBackup(stage);

    /// <summary>What was paid for since the last shot must not be lost by taking that shot back.</summary>
    internal void ForgetBackup() => backup = null;

    /// <summary>Takes the last shot back, with all that it did.</summary>
    public IEnumerator IEReplay()
    {
        var saved = backup;
        backup = null;
        return saved?.IEReplay() ?? PlayClock.Nothing;
    }

    /// <summary>Gives back the chains and vines of an earlier moment.</summary>
    internal void SetCovers(IEnumerable<PazzleChainMain> lines, IEnumerable<(PazzleIvy Ivy, float Back)> vines)
    {
        chains.Lines.Clear();
        chains.Lines.AddRange(lines);
        ivies.listIvys.Clear();

        foreach (var (ivy, back) in vines)
        {
            ivy.Back = back;
            ivies.listIvys.Add(ivy);
        }
    }
}
