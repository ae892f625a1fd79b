namespace Vivevu.Engine;

/// <summary>
/// Plays a <see cref="MotionSheet"/>. Its first state starts by itself each time the player appears.
/// A routine can wait for a state: <c>yield return lamp.Play("sink");</c>
/// </summary>
public sealed class MotionPlayer : Node
{
    private readonly MotionBody body;
    private readonly float[] pose;
    private readonly float[] target;
    private readonly float[] before;
    private readonly LayerClock[] layers;
    private MotionState? state;
    private PlayedState? played;
    private float fadeTime;
    private float fadeAge;
    private int nextCue;
    private int rounds;
    private bool isSettled;

    /// <param name="sheet">What to play.</param>
    /// <param name="view">Moves the nodes of this view, found by their names; without one the player makes its own parts.</param>
    public MotionPlayer(MotionSheet sheet, Node? view = null)
    {
        Sheet = sheet;
        body = new MotionBody(sheet, view ?? this, ownsParts: view is null);
        pose = new float[sheet.Channels.Length];
        target = new float[pose.Length];
        before = new float[pose.Length];
        layers = new LayerClock[sheet.Layers.Length];
    }

    /// <summary>Raised for this player's sounds and calls, before <see cref="Motions.Cued"/>.</summary>
    public event Action<MotionCue>? Cued;

    public MotionSheet Sheet { get; }

    /// <summary>The name of the state that was played last, also after its end.</summary>
    public string State => state?.Name ?? "";

    /// <summary>Seconds since the state began.</summary>
    public float Time { get; private set; }

    /// <summary>The seconds of the present state.</summary>
    public float Length => state?.Length ?? 0;

    /// <summary>
    /// How often the state has been played: 0 right after <see cref="Play"/>, and 1 or more from its end on. Loops count on.
    /// </summary>
    public float Progress => Length > 0 ? rounds + (Time / Length) : state is null || Time > 0 ? 1 : 0;

    /// <summary>The state goes on by itself; a loop always does.</summary>
    public bool IsPlaying => state is not null && (state.IsLoop || Progress < 1);

    /// <summary>Holds the playhead where it is.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Whether the first state starts by itself when the player appears.</summary>
    public bool IsAutomatic { get; set; } = true;

    /// <summary>Starts a state from its beginning, or from a later time.</summary>
    /// <returns>Waits for the state's end, or for the end of a loop's first round. It never outlasts the state.</returns>
    public Wait Play(string name, float fade = 0, float time = 0)
    {
        var next = Sheet.State(name);

        // The empty sheet stands in for a motion that was reported already.
        if (next is null && Sheet != MotionSheet.Empty)
            Faults.Unknown("motion state", $"{Sheet.Name}/{name}");

        Begin(next, fade, time);
        return played = new PlayedState(this);
    }

    /// <summary>Starts the state that the sheet has for a trigger.</summary>
    public Wait Trigger(string name)
        => Play(Sheet.Triggers.TryGetValue(name, out var next) ? next : name);

    /// <summary>Moves the playhead. What happens on the way is passed over.</summary>
    public void Seek(float time)
    {
        if (state is null)
            return;

        Time = time;
        nextCue = 0;

        while (nextCue < state.Cues.Length && state.Cues[nextCue].Time <= time)
            nextCue++;

        isSettled = false;
        Show();
    }

    /// <summary>One burst of all sparks at once, without a state; see <see cref="Emitter.Burst(Vector2, float, float, int?)"/>.</summary>
    public void Burst(Vector2 position, float turn = 0, float size = 1, int? kind = null)
    {
        for (var i = 0; i < Sheet.Parts.Length; i++)
            (body[i] as Emitter)?.Burst(position, turn, size, kind);
    }

    public override void Update(float seconds)
    {
        if (IsPaused || isSettled || seconds <= 0)
            return;

        fadeAge += seconds;

        for (var i = 0; i < layers.Length; i++)
            layers[i].Advance(Sheet.Layers[i], seconds, World!.LookRandom);

        if (state is not null)
            Advance(seconds);

        Show();

        // A motion that has come to its end leaves its nodes to others.
        isSettled = layers.Length == 0 && !IsPlaying && fadeAge >= fadeTime;
    }

    protected override void OnEnabled()
    {
        for (var i = 0; i < layers.Length; i++)
            layers[i].Begin(Sheet.Layers[i], World!.LookRandom);

        if (IsAutomatic && Sheet.States.Length > 0)
            Begin(Sheet.States[0], 0, 0);
    }

    private void Begin(MotionState? next, float fade, float time)
    {
        played?.End();
        played = null;
        body.TakeStance();
        pose.CopyTo(before, 0);
        state = next;
        fadeTime = fade;
        fadeAge = 0;
        Time = 0;
        nextCue = 0;
        rounds = 0;
        isSettled = false;

        if (time > 0)
            Seek(time);
        else
            Show();
    }

    private void Advance(float seconds)
    {
        var current = state!;
        Time += seconds;
        FireCues(current);

        // A call may have started another state.
        if (state != current || Time < current.Length)
            return;

        if (current.Next is { } name)
        {
            var rest = Time - current.Length;
            Begin(Sheet.State(name), current.NextFade, 0);
            Time = rest;
        }
        else if (current.IsLoop)
        {
            played?.End();
            Time -= current.Length;
            rounds++;
            nextCue = 0;
            FireCues(current);
        }
        else
        {
            played?.End();
        }
    }

    private void FireCues(MotionState current)
    {
        while (state == current && nextCue < current.Cues.Length && current.Cues[nextCue].Time <= Time)
        {
            var cue = current.Cues[nextCue++];

            if (cue.Kind is MotionCueKind.Burst or MotionCueKind.Stop)
                LetFly(cue.Name, cue.Kind == MotionCueKind.Burst);

            Cued?.Invoke(cue);
            Motions.Shared.Cue(this, cue);
        }
    }

    private void LetFly(string name, bool isOn)
    {
        for (var i = 0; i < Sheet.Parts.Length; i++)
        {
            if (body[i] is not Emitter sparks || !string.Equals(sparks.Name, name, StringComparison.OrdinalIgnoreCase))
                continue;

            if (isOn)
                sparks.Play();
            else
                sparks.Stop();
        }
    }

    private void Show()
    {
        for (var i = 0; i < pose.Length; i++)
            pose[i] = Sheet.Channels[i].Rest;

        if (state is not null)
        {
            for (var i = 0; i < state.Tracks.Length; i++)
                pose[state.Tracks[i].Channel] = state.Tracks[i].Curve[Time];
        }

        if (fadeAge < fadeTime)
        {
            var share = Ease.InOutSine(fadeAge / fadeTime);

            for (var i = 0; i < pose.Length; i++)
            {
                if (Sheet.Channels[i].Trait != MotionTrait.Picture)
                    pose[i] = MathHelper.Lerp(before[i], pose[i], share);
            }
        }

        pose.CopyTo(target, 0);

        for (var i = 0; i < layers.Length; i++)
        {
            foreach (var (channel, curve) in Sheet.Layers[i].Tracks)
                target[channel] = Sheet.Channels[channel].Combine(target[channel], curve[layers[i].Time]);
        }

        body.Show(target);
    }

    /// <summary>The playhead of a layer, which rests between its rounds.</summary>
    private struct LayerClock
    {
        public float Time { get; private set; }

        private float end;

        public void Begin(MotionLayer layer, Random random)
        {
            end = layer.Length + layer.Pause.Pick(random);
            Time = layer.IsLoose ? end * random.NextSingle() : 0;
        }

        public void Advance(MotionLayer layer, float seconds, Random random)
        {
            Time += seconds;

            if (Time < end)
                return;

            Time %= end;
            end = layer.Length + layer.Pause.Pick(random);
        }
    }

    private sealed class PlayedState(MotionPlayer player) : Wait
    {
        private bool hasEnded = player.state is null;

        internal override bool IsOver => hasEnded || !player.IsLive;

        public void End() => hasEnded = true;

        internal override bool Advance(float seconds) => IsOver;
    }
}
