using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>One background with its name.</summary>
public sealed class ProfileBgListButton : Node
{
    private readonly Slot button;

    public ProfileBgListButton(int number, string? picture, Action chosen)
    {
        Size = new(190, 312);
        button = Add(new Slot(Size) { Clicked = chosen });

        button.Add(new ClipFrame
        {
            Size = new(158, 240),
            Position = new(0, 18),
            Children = [new Sprite(picture) { FillsParent = true, Fit = Fit.Cover }],
        });

        button.Add(new Label(TextTable.Get($"home_bg_{number}"), TextStyles.Note) { Size = new(166, 34), Position = new(0, -124) });
    }

    /// <summary>Off, this is the chosen one: it is framed and takes no tap.</summary>
    public void SetButtonActive(bool isActive)
    {
        button.SetQuietly(!isActive);
        button.IsTouchable = isActive;
    }
}
