using IUnit = T.Unit.IUnit;
using Step = Dq.StartStep;

namespace GameLobby;

/// The background of the lobby, and the player's favourite character, who speaks when touched.
public sealed partial class LobbyBg : Behaviour
{
    /// FeetMargin is the distance from the lower edge of the character's picture to the feet. The heights are measured from the lower edge
    /// of the screen.
    const float Figure = 520, FeetMargin = Figure * 22 / 400, FeetHeight = 240, HeadHeight = 735;

    /// The height of a jump, the size of the shadow, and how much the shadow shrinks during a jump.
    const float BobHeight = 85, ShadowScale = .9f, ShadowDelta = .1f;

    Image _bg, _charactor, _hitImage, _shadow;
    Element _stand, _trans;
    Clip _appearance;

    int _mainUnitId = -1, _lobbyBgId = -1;
    IUnit? _mainUnit;
    float _scaleDuration, _bounceTime, _bounceDuration, _bounceDelta, _time;

    static T.Ud.Master Hero => UserData.MasterValue;

    protected override void OnCreate()
    {
        _appearance = Motion.Pop(_stand, .8f, .35f);
        _charactor.Touch.Click = TouchCharactor;
        _hitImage.Enabled = _hitImage.TakesTouches = false;
    }

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateSceneStart e) =>
            {
                if (!e.IsUpdateType || Dq.Starter.GetStartStep() != Step.Step10_WaitLoadingPanelToInGame) return;
                SetMainUnit();
                SetLobbyBgId(sound: false);
            })
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.ChangeMainUnit) SetMainUnit(); })
            .Registe<E.UpdateCash>(OnCostumeChange)
            .Registe((E.ChangeLobbyBg e) => { if (!e.Send) SetLobbyBgId(sound: true); })
            .Registe((E.LogOut _) => UI.G.LobbyBgId = _mainUnitId = _lobbyBgId = -1)
            .EndRegiste();
        // The character moves like those on the battle field.
        if (T.DqData.Get(T.IDqData.Kind.Global_Client) is T.Global.Client config)
        {
            _scaleDuration = config.EnemyScaleDuration;
            _bounceDelta = config.EnemyBounceDelta;
            _bounceDuration = config.EnemyBounceDuration;
        }
    }

    void OnCostumeChange(E.UpdateCash e)
    {
        if (_mainUnit is not { } unit) return;
        var changed = e.Type switch
        {
            T.Cash.Type.Guardian_ChangeEquipCostume =>
                unit.UnitType() == T.Unit.Type.가디언 && unit.UnitIndex() == (int)e.GuardianType,
            T.Cash.Type.Master_ChangeEquipCostume => unit.UnitType() == T.Unit.Type.마스터,
            _ => false,
        };
        if (changed) SetCharactor();
    }

    protected override void OnPhysics()
    {
        if (!G.IsLobbyOpen) return;
        if (_bounceTime < _bounceDuration)
        {
            _bounceTime += Dq.Timer.DeltaTime(T.Timer.Type.Default);
            if (KZ.UI.UIKZMgr.s_CanEnemyBouce)
            {
                _trans.Object.Position = new(0, BobHeight * Dq.Game.F.Bounce(_bounceTime, _bounceDuration, _bounceDelta), 0);
                var scale = ShadowScale - Dq.Game.F.Bounce(_bounceTime, _bounceDuration, ShadowDelta);
                _shadow.Object.Scale = new(scale, scale, scale);
            }
        }
        else _bounceTime -= _bounceDuration;
        if (!_hitImage.Enabled) return;
        if (_time < _scaleDuration) _time += Dq.Timer.DeltaTime(T.Timer.Type.Default);
        else SetRenderer(true);
    }

    /// Called when the lobby opens.
    public void PlayAppearance() => _appearance.Play();

    /// Shows the normal picture, or for a moment the one after a touch.
    void SetRenderer(bool isNormal)
    {
        _charactor.Enabled = isNormal;
        _hitImage.Enabled = !isNormal;
        _time = 0;
    }

    void TouchCharactor()
    {
        if (_mainUnit is not { } unit) return;
        SetRenderer(false);
        Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Costume, unit.UnitId(), unit.EquipCostume()));
    }

    void SetMainUnit()
    {
        if (Hero.MainUnit == _mainUnitId) return;
        _mainUnitId = Hero.MainUnit;
        _mainUnit = Api.Unit.GetById(_mainUnitId);
        SetCharactor();
    }

    void SetCharactor() => Start(SetUnitSprite());

    IEnumerator<Pause> SetUnitSprite()
    {
        if (_mainUnit is not { } unit) yield break;
        yield return Utl.Resource.UnitLoadResource.Load(Utl.Resource.UnitLoadResource.LoadType.UILargeUnit,
            unit.UnitType(), unit.UnitIndex(), unit.EquipCostume(), _charactor, _hitImage, null, null);
    }

    void SetLobbyBgId(bool sound)
    {
        if (UI.G.LobbyBgId == -1) UI.G.LobbyBgId = Hero.LobbyBg;
        var owned = Dq.Game.F.GetHaveCostumeBg(UserData.CostumeStateValue, UI.G.LobbyBgId);
        // A background that the player does not own is replaced by the last one, or by the default.
        if (!owned) UI.G.LobbyBgId = Math.Max(0, _lobbyBgId);
        if (sound && (!owned || UI.G.LobbyBgId != _lobbyBgId)) Api.Popup.Click(owned);
        if (UI.G.LobbyBgId == _lobbyBgId) return;
        _lobbyBgId = UI.G.LobbyBgId;
        Start(AlbumBg.Show(_lobbyBgId, _bg));
    }
}
