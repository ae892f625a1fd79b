using System.Text;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Board;

/// <summary>How the pieces of one play look: each of its four colours has a glass of its own and the face of a unit.</summary>
public sealed class BoardLooks(IReadOnlyList<int> glasses, IReadOnlyList<string> faces)
{
    /// <summary>The number of a colour's glass, from 1 to 8.</summary>
    public int Glass(int color) => glasses[color - 1];

    /// <summary>The picture that fills the cell.</summary>
    public string? Body(PazzleBubble piece) => piece.Type.Family switch
    {
        BubbleType.Chara_1 => $"bubble_color_{Glass(piece.color):0000}",
        BubbleType.Plus_Color_1 => Coloured("plus", piece),
        BubbleType.Minus_Color_1 => Coloured("minus", piece),
        BubbleType.Key_Color_1 => Coloured("key", piece),
        BubbleType.TimerBomb_Color_1 => Coloured("timer", piece),
        BubbleType.Chameleon_Color_1 => Coloured("chameleon", piece),
        BubbleType.Balloon_Color_1 => Coloured("balloon", piece),
        BubbleType.Snake_Color_1 => Coloured("snake", piece),
        BubbleType.Help_Color1 => Coloured("help", piece),
        _ => Plain(piece.Type),
    };

    /// <summary>The face behind the glass, for plain bubbles.</summary>
    public string? Face(PazzleBubble piece) => piece.Type <= BubbleType.Chara_4 ? faces[piece.color - 1] : null;

    /// <summary>The mark that tells the colour without colour, where a face hides it.</summary>
    public string? Mark(PazzleBubble piece) => piece.Type <= BubbleType.Chara_4 ? $"bubble_mark_{Glass(piece.color):0000}" : null;

    /// <summary>What is left of a rescue target once it is freed.</summary>
    public string OpenCage(PazzleBubble piece) => piece.Type switch
    {
        BubbleType.HelpBox => "piece_box_open",
        BubbleType.HelpRainbow => "piece_rainbow",
        _ => Coloured("help_open", piece),
    };

    private string Coloured(string name, PazzleBubble piece) => $"piece_{name}_{Glass(piece.color):0000}";

    private static string? Plain(BubbleType type) => type switch
    {
        BubbleType.Fulcrum => "piece_hook",
        BubbleType.RotateFulcrumL => "piece_gear_left",
        BubbleType.RotateFulcrumR => "piece_gear_right",
        BubbleType.AutoRotateFulcrumL => "piece_gear_left_auto",
        BubbleType.AutoRotateFulcrumR => "piece_gear_right_auto",
        BubbleType.Box => "piece_box",
        BubbleType.Rainbow => "piece_rainbow",
        BubbleType.Rock => "piece_rock",
        BubbleType.Lightning => "piece_lightning",
        BubbleType.Search => "piece_search",
        BubbleType.Star => "piece_star",
        BubbleType.Time => "piece_time",
        BubbleType.Coin => "piece_coin",
        BubbleType.Bonus => "piece_bonus",
        BubbleType.AirBomb => "piece_air_bomb",
        BubbleType.BlackHole_A => "piece_hole_a",
        BubbleType.BlackHole_B => "piece_hole_b",
        BubbleType.Unknown => "piece_unknown",
        BubbleType.TimerBomb => "piece_timer",
        BubbleType.TunnelIn => "piece_pot",
        BubbleType.Honeycomb => "piece_honeycomb",
        BubbleType.HelpRainbow => "piece_help_rainbow",
        BubbleType.HelpBox => "piece_help_box",
        BubbleType.Ice => "gimmick_ice",
        { IsTunnelExit: true } => "piece_exit",
        { IsSpecial: true } => SkillPicture(type),
        _ => null,
    };

    // Skill_BreakLeftRight is drawn as skill_break_left_right.
    private static string SkillPicture(BubbleType type)
    {
        var name = new StringBuilder();

        foreach (var letter in type.ToString())
        {
            if (char.IsUpper(letter) && name.Length > 0 && name[^1] != '_')
                name.Append('_');

            name.Append(char.ToLowerInvariant(letter));
        }

        return name.ToString();
    }
}
