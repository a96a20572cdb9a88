/*
 * Registers scenes for the ranking window, another player's details and the player's own profile,
 * and plays the server's part in them. The constructor fills the set, mostly through Add and
 * AddProfile. Open shows the ranking window together with a BoardResponses, and SendRecord creates
 * a RecordResponse for the profile. Both wait in OnFrame until their window exists, then answer
 * once with rows made by Player.
 */
using ForemostUI;
using T.Dq;
using T.Ranking;
using Window = E.WindowType;

namespace Gallery;

/// The ranking boards: with one player, a few, and a hundred.
sealed class BoardScenes : SceneSet
{
    public BoardScenes()
    {
        // The stage board gets 100 players; the others take the number of their enum value as the
        // count, so their lengths differ from type to type.
        foreach (var type in T.Ranking.Board.All.Select(static board => board.Type))
            Add($"RankingWindow-{type}", type, type == RankingType.Stage ? 100 : (int)type);
        Add("RankingWindow-empty", RankingType.Raid, 0);
        Add("RankingWindow-around", RankingType.Stage, 100, (460, 365));
        this["RankingWindow-first-day"] =
            new(Backdrop.Make, Account.FirstDay, () => Open(RankingType.Stage, 1, highestStage: 7)) { Frames = 110 };
        string[] parts = ["", "-wand", "-relics", "-blessings"];
        // The four scenes differ in the place of their tap, which moves along a row: x is 100,
        // 240, 380 and 520.
        for (var i = 0; i < parts.Length; i++)
            this[$"UserDetailWindow{parts[i]}"] = Foreground.OfPlayer(Window.UserDetailWindow, static () =>
            {
                UI.G.UserDetail = Dq.Lib.Ranking.F.MakeUserDetail(
                    UserData.ServerValue, RankingType.Stage, UserData.MasterValue, UserData.GuardiansValue, UserData.RelicsValue,
                    [1_200, 3_400, 560], 12_345, 6_789_000, 0, 0);
                // The details are made from the own player's data, so the name is replaced to make
                // them look like someone else's.
                UI.G.UserDetail.Nickname = "Player 2";
                UI.G.UserDetail.MainUnitId = UserData.MasterValue.MainUnit;
                UI.G.Comment = "";
            }, 110, (100 + 140 * i, 470));
        AddProfile("");
        AddProfile("-choice", (511, 880));
        AddProfile("-change", (400, 453), (254, 369));
        AddProfile("-strengths", DetailsTab);
        AddProfile("-skills", DetailsTab, (552, 276));
        AddProfile("-damage", DetailsTab, (78, 276));
        AddProfile("-oldest", DetailsTab, (552, 625));
        // Does not use AddProfile, because a newcomer needs the FirstDay account and a record of
        // one season instead of nine.
        this["MyInfoWindow-newcomer"] = new(Backdrop.Make, Account.FirstDay, Foreground.Playing(static () =>
        {
            SendRecord(seasons: 1);
            Api.Popup.Open(Window.MyInfoWindow);
        }, DetailsTab))
        {
            Frames = 110,
        };
    }

    static readonly (float, float) DetailsTab = (460, 190);

    /// Adds a scene with the player's own profile, and the raid results that the server sends.
    void AddProfile(string name, params (float, float)[] taps) =>
        this[$"MyInfoWindow{name}"] = Foreground.OfPlayer(Window.MyInfoWindow, static () =>
        {
            UserData.MasterValue.GuardianCrew1 = (T.Guardian.GuardianType)5;
            UserData.MasterValue.GuardianCrew2 = (T.Guardian.GuardianType)12;
            UserData.ServerValue.Comment = "Tea at four?";
            SendRecord(seasons: 9);
        }, 110, taps);

    static void SendRecord(int seasons) => SceneObject.Create("Record").Add(new RecordResponse(seasons));

    sealed class RecordResponse(int seasons) : Behaviour
    {
        bool _isSent;

        protected override void OnFrame()
        {
            // The window may not exist in the first frames, so this tries again in each frame
            // until it is found; `_isSent` then prevents a second answer.
            if (_isSent || Scenes.FindObject(nameof(MyInfoWindow)) is not { } window) return;
            _isSent = true;
            // Places improve with the seasons: of nine, season 1 has place 9 and season 9 has
            // place 1. Player leaves Season unset, so the loop below numbers the rows from 1.
            List<RankingDataCommon> ranks = [.. Enumerable.Range(1, seasons).Select(i => Player(RankingType.Raid, seasons + 1 - i))];
            for (var i = 0; i < ranks.Count; i++) ranks[i].Season = i + 1;
            window.Get<MyInfoWindow>()!.OnRecordResponse(new() { RData = new() { Ranks = ranks } });
        }
    }

    void Add(string name, RankingType type, int players, params (float, float)[] taps) =>
        this[name] = new(Backdrop.Make, Account.AfterSomeWeeks, () => Open(type, players)) { Frames = 110, Taps = taps, TapsFrom = 60 };

    static Behaviour Open(RankingType type, int players, int highestStage = 840)
    {
        var scene = Foreground.Playing(() =>
        {
            // The type is set before the window opens, so that the window can start on the right
            // board.
            UI.G.FocusRankingType = type;
            Api.Popup.Open(Window.RankingWindow);
        })();
        scene.Object.Add(new BoardResponses(type, players, highestStage));
        return scene;
    }

    /// Sends the responses of the server as soon as the window is open.
    sealed class BoardResponses(RankingType type, int players, int highestStage) : Behaviour
    {
        const int OwnPlace = 50, Near = 10;

        bool _isSent;

        protected override void OnFrame()
        {
            if (_isSent || Scenes.FindObject(nameof(RankingWindow)) is not { } window) return;
            _isSent = true;
            // Sends the 21 places from 40 to 60 with the player at 50, whatever `players` is. The
            // top list below runs from 1 to `players`, is empty for 0, and has the player in first
            // place.
            Send(RankingViewType.User, Enumerable.Range(OwnPlace - Near, 2 * Near + 1).Select(place => Player(type, place, OwnPlace)));
            Send(RankingViewType.Top, Enumerable.Range(1, players).Select(place => Player(type, place, highestStage: highestStage)));

            void Send(RankingViewType view, IEnumerable<RankingDataCommon> rows)
            {
                // These figures repeat what Player gives for place 1 (damage 900,000, time 21.37,
                // the highest stage), so a change there belongs here too.
                var me = new MyRankingInfo
                {
                    StageRanking = 1, HighestStage = highestStage, MissionPointRanking = 1, MissionPoint = 120,
                    RaidRanking = 1, RaidDamage = 900_000, RaidClearTime = 21.37f,
                };
                var response = new P.GetRanking.Res();
                // Fills just the list that fits the type; types other than Stage and MissionPoint
                // are answered with raid data.
                if (type == RankingType.Stage) response.SData = new() { Ranks = [.. rows], Me = me };
                else if (type == RankingType.MissionPoint) response.MData = new() { Ranks = [.. rows], Me = me };
                else response.RData = new() { Ranks = [.. rows], Me = me };
                window.Get<RankingWindow>()!.OnResponse(response, type, view);
            }
        }
    }

    /// <summary>
    /// Derives a row from its place, so that the rows are the same in each run and get worse down
    /// the list. With 840 as the highest stage, place 1 has stage 840 and place 100 has 741; damage
    /// is 900,000 divided by the place, which therefore must not be 0. Places 1 and 2 have times of
    /// 21.37 and 22.74, and from 3 on it is 10,000. The remainders keep countries within 1 to 20
    /// and grades within 1 to 4.
    /// </summary>
    static RankingDataCommon Player(RankingType type, int place, int ownPlace = 1, int highestStage = 840) => new()
    {
        Ranking = place,
        NickName = place == ownPlace ? UserData.ServerValue.NickName : $"Player {place}",
        Country = (T.Option.Country)(place % 20 + 1),
        UnitId = Api.Id.ToId(T.Unit.Type.가디언, place % 20 + 1), UnitGrade = (T.Guardian.Grade)(place % 4 + 1), RebirthLevel = place * 9,
        HighestStage = highestStage + 1 - place, Damage = 900_000 / place, ClearTime = place < 3 ? 20 + place * 1.37f : 10_000,
    };
}
