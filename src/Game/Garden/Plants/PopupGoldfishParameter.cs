using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A plant's five stats: as they are, with its dates, or as a care has just raised them.</summary>
[Template("Goldfish_Parameter")]
[Template(TrainingForm)]
public sealed class PopupGoldfishParameter : ColumnPopup
{
    public const string TrainingForm = "Goldfish_Training_Parameter";

    private const string paramTextKey = "gold_fish_popup_training_";

    private static readonly string[] keys = ["size", "gloss", "color", "voice", "eye"];
    private static readonly string[] colours = ["pink", "gold", "red", "green", "blue"];

    private readonly Label nameText;
    private readonly StatRow[] rows;
    private readonly Label footText;

    public PopupGoldfishParameter()
        : base("金魚草の ようす")
    {
        nameText = AddText(style: TextStyles.Large);
        rows = [.. PlantStats.Names.Select((name, i) => Body.Add(new StatRow(name, colours[i])))];
        footText = AddText(style: TextStyles.Note);
        Buttons.AddBack("閉じる", Close);
    }

    /// <summary>A line for each stat that has risen.</summary>
    private static string TrainingResultText(PlantStats after, PlantStats before) => after == before
        ? TextTable.Get(paramTextKey + "common")
        : string.Join('\n', keys.Where((_, i) => before.All[i] < after.All[i]).Select(key => TextTable.Get(paramTextKey + key)));

    public void Setup(TrainingManager.GoldfishParam plant)
    {
        Show(plant, plant.Stats);
        footText.Text = $"むかえた日　{UnixDatetime.ToDateTime(plant.time_start):yyyy/MM/dd}\n"
            + $"お世話した日　{UnixDatetime.ToDateTime(plant.time_last):yyyy/MM/dd}";
    }

    public void Setup(TrainingManager.GoldfishParam after, TrainingManager.GoldfishParam before)
    {
        Title = "お世話の けっか";
        Show(after, before.Stats);
        footText.Text = TrainingResultText(after.Stats, before.Stats);
    }

    private void Show(TrainingManager.GoldfishParam plant, PlantStats before)
    {
        nameText.Text = plant.name_sub;

        for (var i = 0; i < rows.Length; i++)
            rows[i].Show(before.All[i], plant.Stats.All[i], delay: 0.3f + (0.08f * i));
    }

    private sealed class StatRow : Node
    {
        private const float GaugeWidth = 272;

        private readonly Gauge gauge;
        private readonly Node gaugeGoldfish;
        private readonly Label amount;
        private readonly Label gain;

        public StatRow(string name, string colour)
        {
            Size = new(BodyWidth, 40);

            Children =
            [
                new Label(name, TextStyles.Note) { Anchor = Corner.Left, Pivot = Corner.Left },
                gauge = new Gauge(colour) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(136, 0), Size = new(GaugeWidth, 30) },
                amount = new Label("", TextStyles.Number) { Anchor = Corner.Right, Pivot = Corner.Right, Position = new(-84, 0) },
                gain = new Label("", TextStyles.Warning) { Anchor = Corner.Right, Pivot = Corner.Left, Position = new(-74, 0) },
            ];

            gaugeGoldfish = gauge.Add(new Node
            {
                Anchor = Corner.Left,
                Scale = new(0.22f),
                Children = [new Sprite("goldfish_child"), new Sprite("goldfish_face_joy")],
            });
        }

        public void Show(int from, int to, float delay)
        {
            gain.Text = to > from ? $"+{to - from:N0}" : "";
            Put(from);
            this.StopMotions();
            this.Change(0.6f, share => Put(MathHelper.Lerp(from, to, share)), Ease.OutCubic).Delayed(delay);
        }

        private void Put(float stat)
        {
            var share = Math.Clamp(stat / GardenRules.StatMax, 0, 1);
            gauge.JumpTo(share);
            gaugeGoldfish.Position = new(Math.Max(GaugeWidth * share, 24), 2);
            amount.Text = $"{stat:N0}";
        }
    }
}
