/*
 * Runs the placing of decorations on the current plant. A tap on a slot stores its number in
 * changeObjectSlot and opens the list, whose choice comes back through DecisionBtn, with a
 * question in between if the slot is taken. StartGoldfishOrnamentSetAPI then tells the server and
 * updates the local plant once that has succeeded. ShowSlots redraws the buttons after each
 * attempt and whenever the training reports a change.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The decoration screen: a button on each of the four slots, and the way from the choice to the placed decoration.</summary>
public sealed class InteriorManager : Node
{
    private readonly TrainingManager trainingManager;
    private readonly IconButton[] slots;

    // The slot that the player has chosen last, from 1.
    private int changeObjectSlot;

    public InteriorManager(TrainingManager training, Action back)
    {
        trainingManager = training;
        Fill();
        IsActive = false;
        training.Changed += ShowSlots;
        slots = [.. InteriorImageManager.Places.Select((place, index) => Add(SlotButton(place, index + 1)))];

        Add(new GardenBar("かざり", 160, back)).Add(new Label("置く 場所を えらんでください。長おしで くわしく。", GardenBar.HintStyle)
        {
            Anchor = Corner.Bottom,
            Position = new(0, 40),
        });
    }

    /// <summary>
    /// Valid only after OnClickChange has stored a slot: before that changeObjectSlot is 0 and the
    /// index would be -1. A value below 1 means the slot is free.
    /// </summary>
    private int nowItemId => trainingManager.GetCurrentGoldfishParam().Ornaments[changeObjectSlot - 1];

    /// <param name="slot">From 1 to 4.</param>
    public void OnClickChange(int slot)
    {
        changeObjectSlot = slot;
        GoldfishOrnamentList();
    }

    private void GoldfishOrnamentList()
        => PopupManager.Show<PopupGoldFishDecorationList>().SetParmater(nowItemId, trainingManager.HasOrnaments, DecisionBtn, ShowItemDetail);

    /// <summary>
    /// Closing the details opens the list again for the same slot, since changeObjectSlot is
    /// unchanged.
    /// </summary>
    private void ShowItemDetail(int itemId) => PopupManager.Show<PopupGoldFishItemDetail>().Init(itemId, GoldfishOrnamentList);

    private void DecisionBtn(int itemId)
    {
        // A free slot is filled at once; a taken one needs the player's consent, because the
        // decoration in it is lost.
        if (nowItemId < 1)
        {
            GoldfishOrnamentSetStart(itemId);
            return;
        }

        PopupManager.instance?.OpenSelectable(
            "すでに置物が置かれています\n\n現在の置物は無くなりますが\nよろしいですか？", "置く物選択", "はい", "いいえ",
            okAction: () => GoldfishOrnamentSetStart(itemId));
    }

    /// <summary>
    /// The slot is handed over as a value here, so choosing another slot later doesn't redirect a
    /// request under way.
    /// </summary>
    private void GoldfishOrnamentSetStart(int itemId) => this.RunGuarded(StartGoldfishOrnamentSetAPI(itemId, changeObjectSlot));

    private IEnumerator StartGoldfishOrnamentSetAPI(int itemId, int slot)
    {
        // Set only by the success callback. The item list is fetched either way, but the local
        // plant changes only if this is true.
        var isSet = false;
        yield return StaticAPI.IEGoldfishOrnamentSet(this, trainingManager.GetCurrentGoldfishParam().id, itemId, slot, () => isSet = true);
        yield return StaticAPI.IEGetItemList(this);

        if (isSet)
            trainingManager.ReplaceOrnament(itemId, slot);

        ShowSlots();
    }

    /// <summary>A free slot has its button in its middle, a taken one on its inner shoulder, clear of the arrows.</summary>
    private void ShowSlots()
    {
        var ornaments = trainingManager.GetCurrentGoldfishParam().Ornaments;

        for (var i = 0; i < slots.Length; i++)
        {
            var isTaken = ornaments[i] > 0;
            var place = InteriorImageManager.Places[i];
            // Slot 1 stands at (-200, 386): free, its button is at (-200, 450); taken, at (-144,
            // 506). The negated sign of X moves it towards the middle on either side.
            slots[i].Position = place + (isTaken ? new Vector2(-56 * Math.Sign(place.X), 120) : new Vector2(0, 64));
            slots[i].Size = new(isTaken ? 72 : 104);
            // Finds the picture by the name given in SlotButton, so the two names must match.
            slots[i].Find<Sprite>("sign")!.Source = isTaken ? "icon_swap" : "icon_plus";
        }
    }

    private IconButton SlotButton(Vector2 place, int slot)
    {
        var button = new IconButton("round", () => OnClickChange(slot)) { Name = $"slot{slot}", Anchor = Corner.Bottom, Position = place };
        button.Add(new Sprite { Name = "sign" }).Fill(16);
        return button;
    }
}
