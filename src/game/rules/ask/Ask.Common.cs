using System.Buffers;
using System.Globalization;
using T.Server;

namespace Dq;

/// Rules about a player's records that client and server share, one file for each subject.
public static partial class Ask
{
    public static class Common
    {
        static readonly SearchValues<char> s_forbidden = SearchValues.Create("~!@#$%^&*()=+|\\/:;?\"<>'");

        /// Prefixes that are reserved for the game's staff.
        static readonly string[] s_reservedPrefixes = ["GM", "gm", "CM", "cm"];

        public static Err CheckNickName(string nickName)
        {
            if (s_reservedPrefixes.Any(start => nickName.StartsWith(start, StringComparison.Ordinal))
                || nickName.AsSpan().ContainsAny(s_forbidden)
                || nickName.Any(IsInvisible))
                return Err.InvalidNickName;
            return nickName.Sum(Width) switch
            {
                < C.Common.MinNickName => Err.TooShortNickName,
                > C.Common.MaxNickName => Err.TooLongNickName,
                _ => Err.Success,
            };
        }

        /// Invisible characters could make a name look like another one, or reverse the text next to it.
        static bool IsInvisible(char letter) =>
            char.IsWhiteSpace(letter) || letter is '\u115F' or '\u1160' or '\u3164' or '\uFFA0' or '\u2800'
            || char.GetUnicodeCategory(letter)
                is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned;

        /// Larger characters, such as Hangul, need more room on the screen.
        static int Width(char letter) => IsNarrow(letter) ? 2 : 3;

        static bool IsNarrow(char letter) =>
            char.IsAsciiLetter(letter) || char.IsDigit(letter) || letter is >= '\u3041' and <= '\u309F' or >= '\u30A0' and <= '\u30FF';

        /// Returns true if the costume exists, is not owned, and is not in the mailbox.
        public static bool CanBuyCostume(T.Ud.Post postUd, T.Ud.Master masterUd, T.Ud.Guardians guardianUd, T.Server.Msg costumeMsgType,
            int count)
        {
            var table = DataBase.Instance!.GuardiansValue;
            var byId = costumeMsgType == T.Server.Msg.가디언_코스튬;
            var costume = byId ? table.GetSpecialCostume(count) : table.GetSpecialCostume(costumeMsgType);
            if (costume is null or { UnitType: T.Unit.Type.None }) return false;
            if (MissionPoint.HasCostume(masterUd, guardianUd, costume)) return false;
            if (Msg.Count(postUd) == 0) return true;
            for (var i = 0; i < C.Storage.EndMsgBox; i++)
                if (postUd.GetMsg(i) == costumeMsgType && (!byId || postUd.GetMsgCount(i) == count)) return false;
            return true;
        }
    }
}
