using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A unit from head to foot, in its chosen skin. It breathes, and hops at a tap. Its position is the ground under it.</summary>
public sealed class UnitMainImage : Node
{
    private const float DEF_MOVE_SPEED_TIME = 0.1f;
    private const float DEF_MOVE_POINT = 10;
    private const float DEF_CHANGE_SPEED = 5;
    private const float FadeTime = 0.5f;
    private const float BreathTime = 2.4f;

    private static readonly Vector2 canvas = new(420, 480);
    private static readonly Vector2 feet = new(0.5f, 0.075f);

    private readonly Sprite myImage;
    private Tween? bounce;
    private float age;

    public UnitMainImage()
    {
        (Size, Pivot) = (canvas, feet);
        myImage = Add(new Sprite { Anchor = feet, Pivot = feet, Size = canvas, Fit = Fit.Inside });
        Touch.Clicked = _ =>
        {
            UiSound.Play(UiSound.Hop);
            imageClick();
        };
    }

    public void setImage(UnitBubbleData unit) => UnitResources.instance?.getSpriteMainUnit(
        unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber(), LatePicture.For(myImage));

    /// <summary>Shows any character; the wait ends when its picture has come, or can't be had.</summary>
    public Wait Show(int character, int skin)
    {
        var hasCome = false;

        UnitResources.instance!.getSpriteMainUnit(character, skin, LatePicture.For(myImage) + (_ => hasCome = true));
        return Wait.Until(() => hasCome);
    }

    public void imageClick()
    {
        if (bounce is { IsRunning: true })
            return;

        bounce = this.Change(DEF_MOVE_SPEED_TIME, SetPos).Then(() => bounce = this.Change(DEF_MOVE_SPEED_TIME, share => SetPos(1 - share)));
    }

    /// <summary>Fades to a second picture and back, every few seconds, for as long as it runs.</summary>
    public IEnumerator changeSkin(string openSkin)
    {
        string? other = openSkin;

        try
        {
            while (true)
            {
                yield return Wait.Seconds(DEF_CHANGE_SPEED);
                yield return myImage.FadeTo(0, FadeTime, Ease.Linear);
                (myImage.Source, other) = (other, myImage.Source);
                yield return myImage.FadeTo(1, FadeTime, Ease.Linear);
            }
        }
        finally
        {
            myImage.StopMotions();
            myImage.Alpha = 1;
        }
    }

    public override void Update(float seconds)
    {
        age = (age + seconds) % BreathTime;
        myImage.Scale = new(1, 1.01f - (0.01f * MathF.Cos(age / BreathTime * MathF.Tau)));
    }

    protected override void OnDisabled()
    {
        bounce?.Stop();
        SetPos(0);
    }

    private void SetPos(float share) => myImage.Position = new(0, DEF_MOVE_POINT * share);
}
