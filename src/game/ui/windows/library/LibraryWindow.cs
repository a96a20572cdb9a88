/*
 * Refreshes the library each time it opens and leads to the windows behind its banners. OpenWinodw
 * updates the dots and the order of the banners, then the titles, counts and bonuses, before the
 * base class opens the window. The counters share one numbering from 0 to 6 across s_counters,
 * SetTitle and SetExplain. The button methods put what the next window needs into UI.G first and
 * then open it, or raise an event.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Rules = Dq.Ask.Guardian;
using Target = E.SetNewIcon.TargetType;

namespace ForemostUI;

/// The library: opens the albums, the attendance rewards and the help, and shows the bonuses for the collection.
public sealed partial class LibraryWindow : PopupWindow
{
    /// "PCS" is the same in all languages.
    const string Yellow = "{0} <color=#FFC200FF>PCS</color>", Pink = "{0} <color=#FFB3BDFF>PCS</color>";

    /// <summary>
    /// The lengths match the seven counters and two bonuses. Layout fills every place, which the
    /// methods below rely on.
    /// </summary>
    readonly Label[] _titles = new Label[7], _counts = new Label[7], _explains = new Label[2];
    Button[] _albums;
    Button _guideBanner, _tipBanner;
    Scroll _content, _content2;

    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    protected override void OnFirstFrame()
    {
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo) _guideBanner.Shown = _tipBanner.Shown = false;
        base.OnFirstFrame();
    }

    protected override void OpenWinodw()
    {
        SetNewIcon();
        SetTitle();
        SetExplain();
        _content.Offset = _content2.Offset = 0;
        base.OpenWinodw();
    }

    /// Updates the dots. The help comes first as long as it has a reward to claim.
    void SetNewIcon()
    {
        // The first album covers the tabs from guardians to story, the second both servant tabs,
        // so a dot on any tab also appears on its banner.
        _albums[0].HasNewIcon = HasNewIcon(Target.AlbumGuardian, Target.AlbumStory);
        _albums[1].HasNewIcon = HasNewIcon(Target.AlbumServant, Target.AlbumAwakenServant);
        // A guide counts until its reward is claimed, so one that has been read but not rewarded
        // still keeps the dot.
        _guideBanner.HasNewIcon = Enumerable.Range(1, C.Guide.EndGuideChapter)
            .Any(static guide => !Dq.Ask.User.GetGuideReward(UserData.ServerValue, guide));
        if (_guideBanner.HasNewIcon)
        {
            // Each call puts its banner in front of all others, so the later call wins: tips, then
            // help, then the rest. The other branch uses the reverse order of calls to keep tips
            // directly before help at the end.
            _guideBanner.Object.PlaceFirst();
            _tipBanner.Object.PlaceFirst();
        }
        else
        {
            _tipBanner.Object.PlaceLast();
            _guideBanner.Object.PlaceLast();
        }
    }

    /// <summary>
    /// Both ends are included. The end of a C# range is exclusive, hence the + 1.
    /// </summary>
    static bool HasNewIcon(Target first, Target last) =>
        C.Ui.NewIconDiskKey[(int)first..((int)last + 1)].Any(static key => Api.Disk.GetBool(key, false));

    void SetTitle()
    {
        // Only Korean puts the word for guardian beside the term; other languages use the term
        // alone.
        Text grade = WithGuardian(Common.등급), promotion = WithGuardian(Common.승급);
        _titles[0].Text = Rank(C.Ui.YellowFormat, Say(LangGuardian.Grade, (int)Grade.Silver), grade);
        _titles[1].Text = Rank(C.Ui.PinkFormat, Say(LangGuardian.Grade, (int)Grade.Gold), grade);
        _titles[2].Text = Say(GuideExplain.가디언);
        _titles[3].Text = Say(Common.코스튬);
        _titles[4].Text = Rank(C.Ui.YellowFormat, Say(Common.초월), grade);
        _titles[5].Text = Rank(C.Ui.YellowFormat, Say(LangGuardian.Scale, (int)Scale.Hero), promotion);
        _titles[6].Text = Rank(C.Ui.PinkFormat, Say(LangGuardian.Scale, (int)Scale.Myth), promotion);

        static Text WithGuardian(Common what) => R.Lang.Current == T.Option.SupportLanguge.KR
            ? Text.Verbatim(C.Ui.SpaceFormat).With(Say(what), Say(GuideExplain.가디언))
            : Say(what);
        // Colours only the rank, then puts it into the translated sentence, which decides the
        // order of rank and term.
        static Text Rank(string colour, Text rank, Text what) => Say(Common.RankAndWhat).With(Text.Verbatim(colour).With(rank), what);
    }

    void SetExplain()
    {
        var (hero, table) = (UserData.MasterValue, DataBase.Instance!.GuardiansValue);
        // The position is the counter's index, so this order must match the titles in SetTitle:
        // place 4, for example, counts Platinum and belongs to _titles[4].
        int[] counts =
        [
            Rules.HaveOverGradeCount(Ud, Grade.Silver),
            Rules.HaveOverGradeCount(Ud, Grade.Gold),
            Rules.HaveCount(Ud),
            Rules.HaveCostumeCount(Ud, hero, table),
            Rules.HaveOverGradeCount(Ud, Grade.Platinum),
            Rules.HaveOverScaleCount(Ud, Scale.Hero),
            Rules.HaveOverScaleCount(Ud, Scale.Myth),
        ];
        // Counters 1 and 6 are pink, like the ranks in their titles.
        for (var i = 0; i < counts.Length; i++) _counts[i].Text = Text.Verbatim(i is 1 or 6 ? Pink : Yellow).With(counts[i]);
        _explains[0].Text = Say(Common.컬렉션_보너스).With(Rules.AddDpsByHaveGuardian(Ud));
        _explains[1].Text = Say(Common.컬렉션_보너스).With(Rules.AddDpsByHaveCostumeGuardian(Ud, hero, table));
    }

    static void Open(E.WindowType window)
    {
        Api.Popup.Click();
        Api.Popup.Open(window, hideOthers: true);
    }

    static void AlbumBtn(UI.AlbumType album)
    {
        // Set before opening, because AlbumWindow chooses its group of tabs from this value in
        // OpenWinodw.
        UI.G.FocusAlbumType = album;
        Open(E.WindowType.AlbumWindow);
    }

    static void GuideBtn() => Open(E.WindowType.GuideWindow);

    static void TutorialBtn()
    {
        UI.G.StartPopupType = T.Dq.StartPopup.Guide;
        Api.Popup.Open(E.WindowType.EventWindow);
    }

    /// Closes the library, which opens again after the attendance rewards.
    static void AttendRewardBtn()
    {
        Api.Popup.Click();
        Api.Popup.Close();
        Api.Events.AddEvent(E.ShowEventPopup.GetFromPool(E.ShowEventPopup.EventType.RewardPopup));
    }
}
