namespace Vivevu.Server.Api;

/// <summary>Lets one request of each sender in at a time, so that nobody makes all others wait by sending many at once.</summary>
public sealed class Turns
{
    // The end of each sender's last request. Who has none under way has no entry.
    private readonly Dictionary<string, Task> ends = [];

    /// <summary>Answers as soon as the sender's earlier requests are answered. Waiting holds no thread.</summary>
    public async Task<string> Take(string sender, Func<string> answer)
    {
        var end = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task earlier;

        lock (ends)
        {
            earlier = ends.GetValueOrDefault(sender, Task.CompletedTask);
            ends[sender] = end.Task;
        }

        await earlier;

        try
        {
            return answer();
        }
        finally
        {
            lock (ends)
            {
                if (ends[sender] == end.Task)
                    ends.Remove(sender);
            }

            end.SetResult();
        }
    }
}
