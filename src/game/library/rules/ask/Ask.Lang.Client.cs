/*
 * Builds the description of a guardian costume; only a text containing {0} is formatted, with the
 * session number.
 */
namespace Dq;

public static partial class Ask
{
    public static class Lang
    {
        public static string GuardianCostumeExplain(T.Guardian.GuardianType type, int costumeIndex, int session) =>
            R.Lang.Text(T.SubId.LangGuardianCostume.Explain, (int)type, costumeIndex) is var text && text.Contains("{0}")
                ? string.Format(text, session)
                : text;
    }
}
