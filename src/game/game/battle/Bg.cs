/// The land in the background.
public sealed class Bg : Behaviour
{
    /// The pictures are made for an aspect ratio of 9 to 16.
    const float PictureRatio = .5625f, PictureWidth = 6.3f;

    SpriteRenderer _renderer = null!;
    bool _isInit;
    int _resId = -1;

    protected override void OnCreate() => _renderer = Get<SpriteRenderer>()!;

    /// Scales the pictures so that they fit into the screen.
    public void Init()
    {
        if (_isInit) return;
        _isInit = true;
        var width = 2 * Camera.Main!.OrthographicSize * Math.Min(PictureRatio, C.ScWidth / C.ScHeight);
        if (Object.Parent is { } root) root.Scale = new(width / PictureWidth);
        Object.Scale = System.Numerics.Vector3.One;
        Object.Position = default;
    }

    public IEnumerator<Pause> ResetArea(T.Ud.Map map) => Show(Api.Id.BgResourceId(map.GuardianBoss));
    public IEnumerator<Pause> RaidArea(T.Db.Map.RaidBoss boss) => Show(Api.Id.BgResourceId(boss.cType));

    IEnumerator<Pause> Show(int id)
    {
        if (id != _resId) yield return Start(AssetBundleManager.SetBgSpriteToRenderer(_resId = id, _renderer));
        Init();
        yield return Pause.Frame;
    }
}
