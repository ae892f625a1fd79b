/*
 * Shows a button for two seconds at a random place when the game comes back from a pause, and
 * opens the command panel if it is pressed. OnApplicationPause starts this only while neither
 * panel nor button is up, which isDebuging and isRandBtn record.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>
/// A command panel behind a button that shows for a moment, somewhere on the screen, after each return to the game.
/// No scene places it, and its commands do nothing.
/// </summary>
[Template("Debug_Command")]
public sealed class DebugCommand : DeveloperPanel
{
    private const float ButtonTime = 2;

    private readonly GameButton rtBtn;
    private readonly InputField input;
    private bool isDebuging;
    private bool isRandBtn;

    public DebugCommand()
        : base("コマンド", height: 340)
    {
        input = Body.Add(new InputField("コマンドを 入力", maxLength: 40) { Size = new(ColumnPopup.BodyWidth, 72) });
        var buttons = AddButtons();
        buttons.Add("ユーザー削除", ButtonTone.Cream, DeleteUser);
        buttons.Add("実行", ButtonTone.Jade, OnButtonEnter);
        rtBtn = Add(new GameButton("？", ButtonTone.Cream, OnButtonRand) { Name = "rtBtn", Size = new(84), IsActive = false });
    }

    public static bool unlock_chara_storys { get; set; }

    public void OnButtonRand() => Open();

    public void OnButtonClose() => Close();

    public void OnButtonEnter() { }

    public void DeleteUser() { }

    public override void Open()
    {
        isDebuging = true;
        input.Text = "";
        base.Open();
    }

    /// <summary>
    /// Stopping the routine also skips its last line, so the flags and the button have to be reset
    /// here, or no later return would show the button again.
    /// </summary>
    public override void Close()
    {
        StopRoutines();
        isDebuging = isRandBtn = rtBtn.IsActive = false;
        base.Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        World!.PutAway += OnApplicationPause;
    }

    protected override void OnDestroyed() => World?.PutAway -= OnApplicationPause;

    private void OnApplicationPause(bool paused)
    {
        if (!paused && !isDebuging && !isRandBtn)
            Run(IEShowButton());
    }

    private IEnumerator IEShowButton()
    {
        var random = World!.LookRandom;
        // The button's own size is taken off first, which keeps it whole on the screen: a width of
        // 750 leaves 666, so x lies from -333 to just under 333.
        rtBtn.Position = (Size - rtBtn.Size) * new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
        isRandBtn = rtBtn.IsActive = true;
        yield return Wait.RealSeconds(ButtonTime);
        isRandBtn = rtBtn.IsActive = false;
    }
}
