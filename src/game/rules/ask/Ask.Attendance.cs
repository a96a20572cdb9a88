using Item = T.Server.Msg;

namespace Dq;

public static partial class Ask
{
    /// Rewards that are sent by mail on the first login of a day. Newcomers get those of two boards: their own, which ends, and the regular
    /// one, which repeats.
    public static class Attendance
    {
        public const int Days = 20;

        public static T.Dq.StartPopup Board(T.Ud.Server ud) =>
            ud.NewbiAttendPosition <= Days ? T.Dq.StartPopup.NewbiAttendBoard : T.Dq.StartPopup.AttendBoard;

        public static (Item Item, int Count) Reward(bool isNewcomer, int day) => isNewcomer ? GetNewcomerReward(day) : day switch
        {
            5 or 10 or 15 => (Item.고급_장비_상자, 1),
            Days => (Item.각성_물약_40_퍼센트, 1),
            _ => (Item.루비, 50),
        };

        static (Item Item, int Count) GetNewcomerReward(int day) => day switch
        {
            5 => (Item.고급_장비_상자, 3),
            10 => (Item.각성_물약_40_퍼센트, 1),
            15 => (Item.고급_장비_상자, 5),
            Days => (Item.각성_물약_100_퍼센트, 1),
            // Rubies and fruits in turn. The rubies increase every five days.
            _ when day % 5 is 1 or 3 => (Item.루비, 100 * (day / 5 + 1)),
            _ => (Item.이그드라실열매, 50),
        };
    }
}
