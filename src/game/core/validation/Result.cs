namespace ValidTypes;

public enum ErrorCode { Success = 0, Fail = -1 }

/// What a validation has found: the first thing that is wrong, and everything that could not be checked.
public sealed class Result()
{
    public ErrorCode ErrorCode;
    public string Reason = "";
    public List<string>? Warnings;

    public Result(string reason) : this() => SetErrorReason(reason);

    public void SetErrorReason(string reason) => (ErrorCode, Reason) = (ErrorCode.Fail, reason);
    public void AddWarning(string warning) => (Warnings ??= []).Add(warning);

    /// Tells what is wrong, and in one line how much could not be checked.
    public void Report()
    {
        if (ErrorCode != ErrorCode.Success) Dev.LogError(Reason);
        if (Warnings is { Count: > 0 and var count }) Dev.LogWarning($"{count} values have no rule to check them by, the first: {Warnings[0]}");
    }

    public void AddWarnings(List<string>? warnings)
    {
        if (warnings != null) (Warnings ??= []).AddRange(warnings);
    }
}
