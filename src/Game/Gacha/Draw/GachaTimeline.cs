using Vivevu.Engine;

namespace Vivevu.Gacha;

/// <summary>One state of the draw's motion, with the scenery of the same name. It is hidden unless it plays.</summary>
public class GachaTimeline : Node
{
    private readonly string state;

    public GachaTimeline(MotionSheet sheet, string state)
    {
        (this.state, Name, IsActive) = (state, state, false);
        Motion = Add(new MotionPlayer(sheet) { IsAutomatic = false });

        foreach (var other in sheet.States)
            Motion.Find(other.Name)?.IsActive = other.Name == state;
    }

    public bool IsPlaying => Motion.IsPlaying;

    protected MotionPlayer Motion { get; }

    public T Part<T>(string name)
        where T : Node
        => Motion.Find<T>(name) ?? throw new InvalidOperationException($"{Motion.Sheet.Name} has no part \"{name}\".");

    public void Play()
    {
        IsActive = true;
        Motion.Play(state);
    }

    /// <summary>Jumps to the last picture; the sounds on the way stay silent.</summary>
    public void SeekToEnd() => Motion.Seek(Motion.Length);
}
