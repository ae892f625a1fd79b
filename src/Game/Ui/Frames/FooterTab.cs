/*
 * Stacks an optional red plate, an icon and a caption into a button, and makes the icon hop on
 * each click before the base class handles it.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>One place in the footer. The one where the player is stands on red.</summary>
public sealed class FooterTab : SoundButton
{
    private const float IconHeight = 74;

    private readonly Sprite icon;

    public FooterTab(string picture, string text, bool isHere, Action clicked)
        : base(clicked)
    {
        Pivot = Corner.Bottom;
        Size = new(125, 118);

        if (isHere)
            Add(new Sprite("tab_chosen") { Position = new(0, -3), Size = new(118, 108) });

        icon = Add(new Sprite(picture) { Anchor = Corner.Bottom, Position = new(0, IconHeight), Size = new(70, 70) });
        Add(new Label(text, TextStyles.NoteOutlined) { Anchor = Corner.Bottom, Position = new(0, 27) });
    }

    protected override void OnClicked()
    {
        // Ends a hop that is still running, so that two don't set the position together. Each hop
        // counts from IconHeight, so an interrupted one adds no offset.
        icon.StopMotions();
        icon.Change(0.4f, share => icon.Position = new Vector2(0, IconHeight + (12 * Ease.Wave(share))), Ease.Linear);
        base.OnClicked();
    }
}
