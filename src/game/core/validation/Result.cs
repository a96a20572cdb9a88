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

    /// Tells what is wrong. Most of a save, such as names and times, has no rule, so what could not be checked is no news.
    public void Report()
    {
        if (ErrorCode != ErrorCode.Success) Dev.LogError(Reason);
    }

    public void AddWarnings(List<string>? warnings)
    {
        if (warnings != null) (Warnings ??= []).AddRange(warnings);
    }
}
