namespace Vivevu.Engine;

/// <summary>Something wrong in a motion's text, told so that its author finds the place.</summary>
public readonly record struct MotionFault(int Line, string Message);

/// <summary>A motion's text that can't be read, with all that is wrong in it.</summary>
public sealed class MotionFaultException(string name, IReadOnlyList<MotionFault> faults)
    : Exception(string.Join('\n', faults.Select(fault => $"{name}:{fault.Line}: {fault.Message}")))
{
    public IReadOnlyList<MotionFault> Faults => faults;
}
