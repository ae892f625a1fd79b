namespace Vivevu.Engine;

/// <summary>
/// The nodes that a motion moves, and how they stand without it. A node that the motion leaves at rest belongs to
/// others, who may place it anew; the next state starts from there.
/// </summary>
internal sealed class MotionBody
{
    private readonly MotionSheet sheet;
    private readonly Node?[] nodes;
    private readonly Stance[] stances;
    private readonly float[] shown;
    private readonly Dictionary<(int Part, int Picture), string> pictures = [];

    /// <param name="sheet">The motion.</param>
    /// <param name="self">The node that stands for the motion as a whole.</param>
    /// <param name="ownsParts">The parts are made new, below that node; else they are found there by name.</param>
    public MotionBody(MotionSheet sheet, Node self, bool ownsParts)
    {
        this.sheet = sheet;
        nodes = new Node?[sheet.Parts.Length];
        stances = new Stance[sheet.Parts.Length];
        shown = new float[sheet.Channels.Length];
        nodes[0] = self;

        for (var i = 1; i < nodes.Length; i++)
        {
            if (ownsParts)
                nodes[i] = (sheet.Parts[i].Parent is var parent && parent > 0 ? nodes[parent]! : self).Add(Make(sheet.Parts[i]));
            else
                nodes[i] = self.Find(sheet.Parts[i].Name);
        }

        for (var i = 0; i < shown.Length; i++)
            shown[i] = sheet.Channels[i].Rest;

        for (var i = 0; i < nodes.Length; i++)
            stances[i] = new Stance(nodes[i]);
    }

    public Node? this[int part] => nodes[part];

    /// <summary>Looks anew where the resting nodes stand.</summary>
    public void TakeStance()
    {
        for (var part = 0; part < nodes.Length; part++)
        {
            var isAtRest = true;

            for (var i = 0; i < shown.Length; i++)
                isAtRest &= sheet.Channels[i].Part != part || shown[i] == sheet.Channels[i].Rest;

            if (isAtRest)
                stances[part] = new Stance(nodes[part]);
        }
    }

    public void Show(float[] pose)
    {
        for (var i = 0; i < pose.Length; i++)
        {
            var value = pose[i];

            if (value == shown[i])
                continue;

            shown[i] = value;
            var (part, trait) = sheet.Channels[i];

            if (nodes[part] is { } node)
                Apply(part, node, trait, value);
        }
    }

    private static Node Make(MotionPart part)
    {
        Node node = part switch
        {
            { Sparks: { } style } => new Emitter(style),
            { Text: { } text } => new Label(text, part.FontSize) { Outline = part.Outline },
            { Picture: { } picture } => new Sprite(picture == "none" ? null : picture) { IsLight = part.IsLight },
            _ => new Node(),
        };

        node.Name = part.Name;
        node.Position = part.Position;
        node.Scale = part.Scale;
        node.Rotation = part.Turn;
        node.Alpha = part.Alpha;
        node.Tint = part.Tint;

        if (part.Size is { } size)
            node.Size = size;

        if (part.Pivot is { } pivot)
            node.Pivot = pivot;

        return node;
    }

    private void Apply(int part, Node node, MotionTrait trait, float value)
    {
        ref readonly var stance = ref stances[part];

        switch (trait)
        {
            case MotionTrait.X:
                node.Position = node.Position with { X = stance.Position.X + value };
                break;

            case MotionTrait.Y:
                node.Position = node.Position with { Y = stance.Position.Y + value };
                break;

            case MotionTrait.Turn:
                node.Rotation = stance.Turn + value;
                break;

            case MotionTrait.ScaleX:
                node.Scale = node.Scale with { X = stance.Scale.X * value };
                break;

            case MotionTrait.ScaleY:
                node.Scale = node.Scale with { Y = stance.Scale.Y * value };
                break;

            case MotionTrait.Alpha:
                node.Alpha = stance.Alpha * value;
                break;

            case MotionTrait.Red:
                node.Tint = node.Tint with { R = ToByte(stance.Tint.R * value) };
                break;

            case MotionTrait.Green:
                node.Tint = node.Tint with { G = ToByte(stance.Tint.G * value) };
                break;

            case MotionTrait.Blue:
                node.Tint = node.Tint with { B = ToByte(stance.Tint.B * value) };
                break;

            case MotionTrait.Picture when node is Sprite sprite:
                sprite.Source = value < 0 ? stance.Picture : PictureOf(part, (int)value);
                break;
        }
    }

    /// <summary>A name such as "_joy" is added to the part's own picture, so that one motion fits every figure.</summary>
    private string PictureOf(int part, int picture)
    {
        if (!pictures.TryGetValue((part, picture), out var name))
        {
            name = sheet.Pictures[picture];
            pictures[(part, picture)] = name = name[0] == '_' ? stances[part].Picture + name : name;
        }

        return name;
    }

    // An easing that overshoots must not wrap round to the other end.
    private static byte ToByte(float value) => (byte)Math.Clamp(value, 0, 255);

    private readonly record struct Stance(Vector2 Position, Vector2 Scale, float Turn, float Alpha, Color Tint, string? Picture)
    {
        public Stance(Node? node)
            : this(
                node?.Position ?? default, node?.Scale ?? Vector2.One, node?.Rotation ?? 0,
                node?.Alpha ?? 1, node?.Tint ?? Color.White, (node as Sprite)?.Source)
        {
        }
    }
}
