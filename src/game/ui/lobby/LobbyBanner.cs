using KZ.App.K;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Step = Dq.StartStep;

/// Shows banners for current events and draws, one after another. Pressing a banner opens what it is about.
public sealed partial class LobbyBanner : Behaviour
{
    const float BannerWaitTime = 5, SlidesPerSecond = 2;
    const int CurrentDot = 1, OtherDot = 2, FirstDrawNumber = 41, DailyCheckPlace = 3, EventShopPlace = 4;

    static readonly int s_firstDrawSpriteId = Api.Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, FirstDrawNumber);

    /// The visible banner, the next one at its right, and the previous one at its left. They change places after each slide.
    Image[] _banners;
    Paragraph _title;
    Element _dotRow;
    Image[] _dots = [];

    int _bannerIndex;
    bool _moveBanner, _bannerDirRight;
    float _bannerTime;

    static int[] BannerSpriteId => UI.G.LobbyBannerSpriteIds is { Length: > 0 } ids ? ids : C.Lobby.BannerSpriteId;

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.GetStartStep() == Step.Step9_WaitSceneLoadComplete) Begin();
        })
        .EndRegiste();

    /// Creates the dots again, because a login can bring other banners.
    void Begin()
    {
        _bannerIndex = 0;
        _moveBanner = false;
        _bannerTime = 0;
        foreach (var dot in _dots) dot.Object.DestroyNow();
        _dots = Each(BannerSpriteId.Length, static _ => Image().Square(Sizes.Edge));
        _dotRow.Add(_dots);
        UpdateBanners();
        SetDots();
    }

    /// The draw that the visible banner opens, or None.
    GachaType VisibleDraw
    {
        get
        {
            var draw = (GachaType)(BannerSpriteId[_bannerIndex] - s_firstDrawSpriteId + 1);
            return draw is >= GachaType.SeasonCostume and <= GachaType.EventGacha ? draw : GachaType.None;
        }
    }

    /// True if the visible banner has this picture, or has an unknown picture and is at this place.
    bool IsBanner(int banner, int place)
    {
        var id = BannerSpriteId[_bannerIndex];
        return id == banner || _bannerIndex == place && !C.Lobby.BannerSpriteId.Contains(id);
    }

    bool ShowsGift => G.EventAttend && KZ.App.Act.Publisher != Publisher.Venko && IsBanner(C.Lobby.DailyCheckBanner, DailyCheckPlace);
    bool ShowsEvent => EventBtn.Window != E.WindowType.None && IsBanner(C.Lobby.EventBanner, EventShopPlace);

    /// Returns the index of a neighbour. The first and the last banner are neighbours.
    int GetNeighbour(int step) => (_bannerIndex + step + BannerSpriteId.Length) % BannerSpriteId.Length;

    void UpdateBanners()
    {
        for (var i = 0; i < _banners.Length; i++)
        {
            var banner = R.UI.Sprite(BannerSpriteId[GetNeighbour(i == 2 ? -1 : i)]);
            // Loads the first pictures while the game loads.
            banner?.Prepare();
            _banners[i].Picture = banner;
        }
        Place(0);
        _title.Text = VisibleDraw switch
        {
            GachaType.SeasonCostume => Say(LangStoreItem.Title, (int)T.Storage.StoreItemType.시즌_코스튬_가챠),
            GachaType.SpecialGuardian => Say(LangStoreItem.Title, (int)T.Storage.StoreItemType.스페셜_가디언_가챠),
            GachaType.ReturnCostume => Say(LangStoreItem.Title, (int)T.Storage.StoreItemType.리턴_코스튬_가챠),
            GachaType.EventGacha => Say(LangStoreItem.Title, (int)T.Storage.StoreItemType.이벤트_가챠),
            _ => ShowsGift ? Say(Common.GiftDays) : ShowsEvent ? Say(Common.EventIsOn) : default,
        };
    }

    void SetDots()
    {
        for (var i = 0; i < _dots.Length; i++)
            _dots[i].Picture = R.UI.Sprite(GetSpriteAtExtend.UIPanelList__Dot, i == _bannerIndex ? CurrentDot : OtherDot);
    }

    /// Moves all banners to the right, by a multiple of their width.
    void Place(float shift)
    {
        for (var i = 0; i < _banners.Length; i++) _banners[i].Object.Position = new(((i == 2 ? -1 : i) + shift) * Width, 0, 0);
    }

    protected override void OnFrame()
    {
        if (_dots.Length == 0) return;
        if (_moveBanner)
        {
            _bannerTime = Math.Min(1, _bannerTime + SlidesPerSecond * Clock.Delta);
            var shift = _bannerTime * _bannerTime * (3 - 2 * _bannerTime);
            Place(_bannerDirRight ? -shift : shift);
            if (_bannerTime < 1) return;
            _moveBanner = false;
            _bannerTime = 0;
            _banners = _bannerDirRight ? [_banners[1], _banners[2], _banners[0]] : [_banners[2], _banners[0], _banners[1]];
            UpdateBanners();
        }
        else if (G.IsLobbyOpen && (_bannerTime += Clock.Delta) >= BannerWaitTime) SetBannerDir(true);
    }

    void SetBannerDir(bool rightDir)
    {
        _bannerTime = 0;
        _moveBanner = true;
        _bannerDirRight = rightDir;
        _bannerIndex = GetNeighbour(rightDir ? 1 : -1);
        _title.Text = default;
        SetDots();
    }

    void EventBanner(bool rightDir)
    {
        if (_moveBanner || _dots.Length == 0) return;
        Api.Popup.Click();
        SetBannerDir(rightDir);
    }

    void BannerClick()
    {
        if (_moveBanner || _dots.Length == 0) return;
        Api.Popup.Click();
        if (UI.G.BannerLobbyArray is { } articles && _bannerIndex < articles.Length && (int)articles[_bannerIndex] is > 0 and var article)
        {
            Links.OpenArticle(article);
            return;
        }
        if (VisibleDraw != GachaType.None) OpenGachaWindow(VisibleDraw);
        else if (ShowsGift) Api.Events.AddEvent(E.ShowEventPopup.GetFromPool(E.ShowEventPopup.EventType.EventDailyCheckPopup));
        else if (ShowsEvent) Api.Popup.Open(EventBtn.Window);
    }

    static void OpenGachaWindow(GachaType type)
    {
        // The pause after a purchase does not apply here.
        G.LastSendUseHaveStoreItemPacket = default;
        UI.G.FocusGachaType = type;
        Api.Popup.Open(E.WindowType.SelectGachaWindow);
    }
}
