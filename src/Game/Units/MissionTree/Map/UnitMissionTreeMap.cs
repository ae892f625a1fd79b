/*
 * Builds a scrolling map of a mission tree and moves the unit's figure along it. Setup rebuilds
 * nodes and roads from the tables and the unit's flags, then works out the next trunk node, the
 * waiting prize, the figure's place and the node to focus on. It leaves the figure and the scroll
 * position to the two methods that follow it: IEBegin sets them at once when the map opens, and
 * Advance glides there after a claim. Both rely on figurePlace and focus from the latest Setup.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeMap;
using Node = Vivevu.Engine.Node;

namespace Vivevu.Units;

/// <summary>A mission tree as a map to drag and zoom: its nodes, the roads between them, and the unit's figure.</summary>
public sealed class UnitMissionTreeMap : Node
{
    private const float ScreenWidth = 750;
    private const float SideMargin = 31.5f;
    private const float NearestZoom = 1.6f;
    private const float StepTime = 0.45f;

    private static readonly Vector2 massSize = new(229, 160);
    private static readonly Vector2 addCharaPos = new(108, -66);
    private static readonly Vector2 jump = new(0, 46);

    private readonly Action<UnitMissionTreeItem> tapped;
    private readonly Node roads;
    private readonly Node nodes;
    private readonly LoadedFigure character;
    private readonly UnitMissionTreeSigns signs;
    private Vector2 figurePlace;
    private UnitMissionTreeItem? focus;

    public UnitMissionTreeMap(Action<UnitMissionTreeItem> tapped)
    {
        this.tapped = tapped;
        Fill();
        scroll = Add(new PinchScrollView { FillsParent = true });
        roads = scroll.Content.Add(new Node { Name = "roads" });
        nodes = scroll.Content.Add(new Node { Name = "nodes" });
        character = scroll.Content.Add(new LoadedFigure { Scale = new(0.33f) });
        signs = scroll.Content.Add(new UnitMissionTreeSigns());
    }

    public PinchScrollView scroll { get; }

    /// <summary>The nodes, row by row from the top.</summary>
    public List<UnitMissionTreeItem> listItem { get; } = [];

    /// <summary>Of the nodes whose prize waits, the one nearest the start.</summary>
    public UnitMissionTreeItem? nearPrice { get; private set; }

    public override void Update(float seconds) => StoryManager.MakeRoom(character);

    public void Setup(MissionTreeMap tree, UnitBubbleData unit)
    {
        // Nodes come before roads, since a road takes its ends from node positions and its lit
        // look from the node's flag.
        PlaceNodes(tree, unit);
        LayRoads(tree);

        var trunk = listItem.Where(item => item.line == Trunk).OrderBy(item => item.pos).ToList();
        var furthest = trunk.FindLast(item => item.frag == MissionTreeFlag.Claimed);
        // With nothing claimed this is the first trunk node, otherwise the one right after the
        // furthest claimed: claimed up to 4 gives 5. It is null once the trunk is finished.
        var next = trunk.Find(item => furthest is null || item.pos == furthest.pos + 1);
        // Has to happen between the nodes' own Setup, which resets anim, and the loop below, which
        // draws and plays it.
        next?.anim = UnitMissionTreeItem.AnimType.NextMission;

        foreach (var item in listItem)
        {
            item.SetColor();
            item.PlayAnim();
        }

        // Among equal positions the upper row wins, as listItem runs from the top and MinBy keeps
        // the first. With no prize waiting it gives null.
        nearPrice = listItem.Where(item => item.frag == MissionTreeFlag.Achieved).MinBy(item => item.pos);
        focus = nearPrice ?? next ?? furthest;
        // The figure stands beside the last claimed trunk node, or beside the first node before
        // any claim, moved to the right and down.
        figurePlace = ((furthest ?? next)?.Position ?? Vector2.Zero) + addCharaPos;
        signs.Show(unit, nearPrice, next);
    }

    /// <summary>Puts the figure on the drawn tree, and shows the map from afar: its bottom, or what there is to do further up.</summary>
    public IEnumerator IEBegin(UnitBubbleData unit)
    {
        character.StopMotions();
        character.Position = figurePlace;
        scroll.StopMotions();
        scroll.Stop();
        scroll.offset = 0;
        scroll.NormalizedPosition = new Vector2(0.5f, 0);
        // ScrollToShow moves as little as it can from the present position, so the map is put at
        // its bottom first. Otherwise the result would depend on where the last visit ended.
        scroll.VerticalPosition = ScrollToShow(focus);

        yield return character.Show(unit.getUnitCharacterID(), unit.getSelectUnitSDImageNumber());
        character.Figure?.Play("01_wait_common");
    }

    /// <summary>After a claim: the figure jumps to its new node, and the map follows to what there is to do next.</summary>
    public void Advance()
    {
        // The figure still stands where it was before the claim, while figurePlace already holds
        // the new place from Setup.
        var (from, to) = (character.Position, figurePlace);
        var (scrolled, goal) = (scroll.VerticalPosition, ScrollToShow(focus));

        character.StopMotions();
        character.Figure?.Play("feel_joy");
        character.Change(StepTime, share => character.Position = Vector2.Lerp(from, to, share) + (jump * Ease.Wave(share)));

        if (goal != scrolled)
            scroll.Change(StepTime, share => scroll.VerticalPosition = MathHelper.Lerp(scrolled, goal, share), Ease.OutQuad);
    }

    private static bool LeadsTo(MissionTreeMap tree, UnitMissionTreeItem from, UnitMissionTreeItem to)
    {
        // Roads have one direction, so each pair is joined once. Along a line they go to the next
        // position, on a branch just where the node has isNodeNext. Between lines they go from the
        // trunk to a branch at the same position, never back.
        var node = tree.GetData(from.line, from.pos);

        if (to.line == from.line)
            return to.pos == from.pos + 1 && (from.line == Trunk || node is { isNodeNext: true });

        return from.line == Trunk && to.pos == from.pos && (to.line == UpperBranch ? node?.isNodeUp : node?.isNodeDown) == true;
    }

    private void PlaceNodes(MissionTreeMap tree, UnitBubbleData unit)
    {
        var (rows, columns) = (tree.map.Count, tree.map[0].lineX.Count);
        // The grid is centred on the content, with y growing upwards. For 3 columns and 5 rows the
        // middle is (1, 2), so the top left cell lands at (-229, 320).
        var middle = new Vector2(columns - 1, rows - 1) / 2;

        // A row's room above and below keeps the ends clear of the title bar and the card.
        scroll.Content.Size = new Vector2((columns * massSize.X) + (2 * SideMargin), Math.Max((rows + 2) * massSize.Y, scroll.Size.Y));
        // The smallest zoom makes the whole width fit the screen: 3 columns are 3 * 229 + 63 = 750
        // wide, which gives a scale of 1 and a largest zoom of 1.6.
        scroll.minScale = ScreenWidth / scroll.Content.Size.X;
        scroll.maxScale = scroll.minScale * NearestZoom;
        nodes.DestroyChildren();
        listItem.Clear();

        foreach (var (row, cells) in tree.map.Index())
        {
            // Cells with a negative line or position are gaps in the grid and get no node.
            foreach (var (column, point) in cells.lineX.Index().Where(cell => cell.Item is { line: >= 0, pos: >= 0 }))
            {
                var item = nodes.Add(new UnitMissionTreeItem(point, tapped));
                item.Position = new Vector2(column - middle.X, middle.Y - row) * massSize;
                item.Setup(tree, unit);
                listItem.Add(item);
            }
        }
    }

    private void LayRoads(MissionTreeMap tree)
    {
        roads.DestroyChildren();

        foreach (var from in listItem)
        {
            foreach (var to in listItem.Where(to => LeadsTo(tree, from, to)))
                from.Connect(to, roads.Add(new Sprite { Name = "road" }));
        }
    }

    /// <summary>The scroll position nearest the present one at which a node stands well within the window.</summary>
    private float ScrollToShow(UnitMissionTreeItem? item)
    {
        var (height, window) = (scroll.Content.Size.Y * scroll.Content.Scale.Y, scroll.Size.Y);

        if (item is null || height <= window)
            return 0;

        // With gives the scroll position, 0 at the bottom and 1 at the top, that puts the node at
        // a share of the window's height. Take a height of 2000, a window of 1000 and a node 1300
        // from the bottom: shares 0.6 and 0.26 give 0.7 and 1. From 0 the map moves to 0.7, while
        // from 0.8 it stays.
        var fromBottom = (height / 2) + (item.Position.Y * scroll.Content.Scale.Y);
        float With(float shareBelow) => Math.Clamp((fromBottom - (window * shareBelow)) / (height - window), 0, 1);

        return Math.Clamp(scroll.VerticalPosition, With(0.6f), With(0.26f));
    }
}
