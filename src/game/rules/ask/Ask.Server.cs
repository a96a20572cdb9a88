/*
 * Packs purchase seasons and yes-or-no flags of a T.Ud.Server into its number fields. Each event
 * package has three decimal digits of OneTimeEvents, and one helper finds their place for both the
 * getter and the setter, so the two cannot disagree. The other pairs treat a field as a row of
 * bits chosen by index, and write the whole field back when one bit changes.
 */
using T.Storage;
using static Dq.Digits;

namespace Dq;

public static partial class Ask
{
    public static partial class Server
    {
        /// Returns the first of the three digits for the season in which a package was last bought, or 0 for other items.
        static int GetFirstSeasonDigit(StoreItemType type) =>
            type is >= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3 ? 3 * (type - StoreItemType.EventPackage1) + 1 : 0;

        /// <summary>
        /// EventPackage2 has digits 4 to 6, so a field of 12,007 means season 12 for it and season
        /// 7 for EventPackage1.
        /// </summary>
        public static int GetLastestEventPackageBuySession(T.Ud.Server ud, StoreItemType type) =>
            GetFirstSeasonDigit(type) is > 0 and var first ? Get(ud.OneTimeEvents, first, 3) : 0;

        /// <summary>
        /// Items without digits are ignored. The session must fit into three digits.
        /// </summary>
        public static void SetLastestEventPackageBuySession(T.Ud.Server ud, StoreItemType type, int session)
        {
            if (GetFirstSeasonDigit(type) is > 0 and var first) ud.OneTimeEvents = With(ud.OneTimeEvents, first, 3, session);
        }

        public static bool GetIsBuyRelicPackage(T.Ud.Server ud, int index) => Bit(ud.GeneralPerpose2, index);
        public static void SetIsBuyRelicPackage(T.Ud.Server ud, int index, bool state) =>
            ud.GeneralPerpose2 = WithBit(ud.GeneralPerpose2, index, state);
        public static bool GetIsBuyRubyPackage(T.Ud.Server ud, int index) => Bit(ud.GoodsInfo, index);
        public static void SetIsBuyRubyPackage(T.Ud.Server ud, int index, bool state) => ud.GoodsInfo = WithBit(ud.GoodsInfo, index, state);
        public static bool GetIsDoneTutorial(T.Ud.Server ud, int index) => Bit(ud.TutorialProgress, index);
        public static void SetIsDoneTutorial(T.Ud.Server ud, int index, bool state) =>
            ud.TutorialProgress = WithBit(ud.TutorialProgress, index, state);
        /// <summary>
        /// The rewards for comics are bits of TranscendenceMission, whereas completed transcendence
        /// missions are in TranscendenceMissionv2.
        /// </summary>
        public static bool IsRewardComicStory(T.Ud.Server ud, int index) => Bit(ud.TranscendenceMission, index);
        public static void SetRewardComicStory(T.Ud.Server ud, int index, bool state) =>
            ud.TranscendenceMission = WithBit(ud.TranscendenceMission, index, state);
    }
}
