using T;
using static T.IDqData;

/// Saves changed records to the player's disk. Records mark their changes themselves, so no other code needs to call this class.
/// A change is saved after one second without another change, or after four seconds if there are always new ones, as in a battle.
public sealed partial class UserDataRecords : S.Manager<UserDataRecords>
{
    const double DelaySeconds = 1, MaxDelaySeconds = 4;

    /// The player's statistics.
    public static UserRecord gUserRecord = new();

    /// A bit for each kind of record that has changed.
    int _userDataChanged, _userDataChangedForStageChange;
    bool _isNewArea, _isAfterPause;

    /// Real seconds since the last change, and since the oldest one that is not saved. They are summed up frame by frame, because the
    /// system clock may be set back.
    double _sinceLastChange = double.MaxValue, _sinceFirstChange;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Start(RegisteGameObejctEvent());
    }

    IEnumerator<Pause> RegisteGameObejctEvent()
    {
        while (!Dq.Starter.IsPlaying) yield return Pause.Frame;
        gUserRecord.UserId = G.UserId;
        new GameObjectEvents(this, 0)
            .Registe((E.EnemyDead _) => gUserRecord.AccDestoryEnemy(1))
            .Registe<E.UpdateCash>(OnUpdateCash)
            .Registe<E.UpdateInventory>(Count)
            .Registe<E.UpdateStorageStatus>(Count)
            .EndRegiste();
    }

    void OnUpdateCash(E.UpdateCash e)
    {
        if (e.Type == T.Cash.Type.Map_UpdateStage) Preferences.Flush(wait: false);
        _isNewArea |= e.Type == T.Cash.Type.Map_UpdateArea;
    }

    /// If setChangedTime is false, the change does not delay the next save.
    public void UserDataChanged(Kind udKind, bool setChangedTime)
    {
        if (udKind is <= Kind.Ud_Min or >= Kind.Ud_End) return;
        _userDataChanged |= 1 << (int)udKind;
        _userDataChangedForStageChange |= 1 << (int)udKind;
        if (setChangedTime) _sinceLastChange = 0;
    }

    protected override void OnFrame()
    {
        if (Dq.Starter.IsPlaying) gUserRecord.AccPlayTime((int)(Clock.Delta * 1000));
        _sinceLastChange += Clock.UnlimitedDelta;
        var isPause = _sinceLastChange >= DelaySeconds;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
        {
            if (T.DqData.Get(kind) is not Records.Record { IsUnsaved: true } record) continue;
            record.IsUnsaved = false;
            UserDataChanged(kind, setChangedTime: true);
            _isAfterPause = isPause;
        }
        // After a pause, a new area is saved at once. In a battle, it is saved with all other changes, otherwise each kill would write to
        // the disk.
        var isDue = _isNewArea && _isAfterPause;
        _isNewArea = false;
        // Before the login, the save on the disk may be newer than the records.
        if (_userDataChanged == 0 || !G.IsLoginSuccess) return;
        _sinceFirstChange += Clock.UnlimitedDelta;
        if (isDue || _sinceLastChange >= DelaySeconds || _sinceFirstChange >= MaxDelaySeconds) Save();
    }

    /// Records that could not be written stay marked for the next try.
    void Save()
    {
        var written = 0;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
        {
            // Loading stops at the first missing record, so the first save writes all of them.
            var isDue = (_userDataChanged & 1 << (int)kind) != 0 || !Api.Disk.HasKey(Casting.TypeToDiskKey(DqData.Get(kind)!.GetType()));
            if (isDue && Utl.DqData.SaveUserDataAtDisk(kind)) written |= 1 << (int)kind;
        }
        Utl.DqData.SaveUserRecord();
        if (Preferences.Flush(wait: false)) _userDataChanged &= ~written;
        _sinceFirstChange = 0;
        if (_userDataChanged != 0) _sinceLastChange = 0;
    }
}
