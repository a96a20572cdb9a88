namespace ValidTypes;

public enum ErrorCode { Success = 0, Fail = -1 }

/// The result of a validation: the first error, and warnings about everything that could not be checked.
public sealed class Result()
{
    public ErrorCode ErrorCode;
    public string Reason = "";
    public List<string>? Warnings;

    public Result(string reason) : this() => SetErrorReason(reason);

    public void SetErrorReason(string reason) => (ErrorCode, Reason) = (ErrorCode.Fail, reason);
    public void AddWarning(string warning) => (Warnings ??= []).Add(warning);

    /// Logs the error. Warnings are not logged, because most values of a save have no rule.
    public void Report()
    {
        if (ErrorCode != ErrorCode.Success) Dev.LogError(Reason);
    }

    public void AddWarnings(List<string>? warnings)
    {
        if (warnings != null) (Warnings ??= []).AddRange(warnings);
    }
}
