namespace Vivevu.Engine;

/// <summary>
/// Plays clips of a <see cref="MovieArchive"/>, one running straight into the next. Whatever goes wrong ends in
/// <see cref="MovieStatus.Error"/>, so that whoever polls the status always gets on.
/// </summary>
public sealed class MoviePlayer : Node
{
    private readonly List<MotionSheet?> clips = [];
    private readonly List<MotionPlayer> players = [];
    private int current;
    private bool startsWhenReady;

    public MoviePlayer() => Size = new(750, 1334);

    public MovieStatus Status { get; private set; }

    public bool IsPlaying => Status == MovieStatus.Playing && !IsPaused;

    /// <summary>Holds the picture. A movie can be paused right after its start, to wait on its first picture.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Begins again after the last clip, without an end.</summary>
    public bool IsLoop { get; set; }

    /// <summary>Seconds of the present clip.</summary>
    public float Time => current < players.Count ? players[current].Time : 0;

    /// <summary>The seconds of all clips together.</summary>
    public float Duration => clips.Sum(clip => clip?.States[0].Length ?? 0);

    /// <summary>Chooses what to play, in place of what was chosen before.</summary>
    public void SetContent(MovieArchive? archive, int id)
    {
        Stop();
        clips.Clear();
        AppendContent(archive, id);
    }

    /// <summary>Lets a further clip follow without a gap.</summary>
    public void AppendContent(MovieArchive? archive, int id)
    {
        clips.Add(archive?.Find(id));

        // Why an archive is missing is for its loader to tell.
        if (archive is not null && clips[^1] is null)
            Faults.Unknown("movie clip", $"{id}");
    }

    /// <summary>Makes the clips ready, so that the start costs no time. It takes at least a frame.</summary>
    public void Prepare()
    {
        Clear();
        Status = MovieStatus.Prep;
    }

    /// <summary>Plays; a movie that isn't ready is prepared first.</summary>
    public void Start()
    {
        if (Status is not (MovieStatus.Ready or MovieStatus.Prep))
            Prepare();

        startsWhenReady = true;

        if (Status == MovieStatus.Ready)
            Begin();
    }

    /// <summary>Moves to a time, counted over all clips.</summary>
    public void Seek(float seconds)
    {
        if (players.Count == 0)
            return;

        var index = 0;

        while (index < players.Count - 1 && seconds >= players[index].Sheet.States[0].Length)
            seconds -= players[index++].Sheet.States[0].Length;

        Show(index, seconds);
    }

    public void Stop()
    {
        Clear();
        Status = MovieStatus.Stop;
    }

    public override void Update(float seconds)
    {
        if (Status == MovieStatus.Prep)
            MakeReady();

        if (players.Count == 0)
            return;

        var clip = players[current];
        clip.IsPaused = !IsPlaying;

        // The clip itself moves right after this, in the same frame; what is too much for it belongs to the next one.
        var rest = clip.Time + seconds - clip.Length;

        if (!IsPlaying || rest < 0)
            return;

        if (current + 1 < players.Count)
            Show(current + 1, rest);
        else if (IsLoop)
            Show(0, players.Count > 1 ? rest : 0);
        else
            Status = MovieStatus.PlayEnd;
    }

    protected override void OnDisabled()
    {
        // Hidden, it couldn't come to its end any more.
        if (Status is MovieStatus.Playing or MovieStatus.Prep)
            Stop();
    }

    private void MakeReady()
    {
        if (clips.Count == 0 || clips.Any(clip => clip is null || clip.States[0].Length <= 0))
        {
            Status = MovieStatus.Error;
            return;
        }

        foreach (var clip in clips)
            players.Add(Add(new MotionPlayer(clip!) { IsActive = false, IsPaused = true }));

        Status = MovieStatus.Ready;
        Show(0, 0);

        if (startsWhenReady)
            Begin();
    }

    private void Begin()
    {
        startsWhenReady = false;
        Status = MovieStatus.Playing;
    }

    private void Show(int index, float time)
    {
        players[current].IsActive = false;
        current = index;
        players[index].IsActive = true;

        if (time > 0)
            players[index].Seek(time);
    }

    private void Clear()
    {
        foreach (var player in players)
            player.Destroy();

        players.Clear();
        current = 0;
        startsWhenReady = false;
    }
}
