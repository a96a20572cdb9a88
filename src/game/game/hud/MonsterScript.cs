/*
 * Shows a random line of speech in a balloon and hides it after MaxViewTime. An event reaches
 * ShowScript only if it is meant for this kind of balloon, and outside the album only while the
 * lobby is closed. The balloon also disappears early when a middle boss dies or the player gives
 * up the boss.
 */
using T.SubId;

namespace MainUI;

/// The speech balloon of a middle boss before the battle, or of a servant in the album.
public sealed class MonsterScript(float down, bool inAlbum = false) : Behaviour
{
    internal const float MaxViewTime = 3;
    const int LinesPerUnit = 3, SarvoLines = 30;

    Element _messageObj;
    Paragraph _messageText;
    int _rand = -1;
    float _time;

    protected override Element Layout() =>
        Layers([_messageObj = Balloon([_messageText = Paragraph()]).Wide(420).At(Spot.Top, 0, down).Untouchable().Hidden()]);

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateAreaStatus e) => { if (e.MoveAreaKind == T.Map.Stage.MoveAreaKind.GiveUpBossClear) _messageObj.Shown = false; })
        .Registe((E.EnemyDead e) =>
        {
            if (e.DeadEnemyKind is T.Map.Enemy.EnemyType.MBossHigh or T.Map.Enemy.EnemyType.MBoss) _messageObj.Shown = false;
        })
        .Registe((E.MonsterScript e) => { if (e.IsAlbumEvent == inAlbum && (inAlbum || !G.IsLobbyOpen)) ShowScript(e.UnitIndex); })
        .EndRegiste();

    protected override void OnActivate() => _messageObj.Shown = false;

    void ShowScript(int unit)
    {
        var sarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        int line;
        // Draws again until the line differs from the last one, whichever unit spoke it. The
        // ranges are 1 to 30 for Sarvo and 0 to 2 otherwise.
        do line = sarvo ? Dq.RandomNumbers.Source.Next(1, SarvoLines + 1) : Dq.RandomNumbers.Source.Next(LinesPerUnit);
        while (line == _rand);
        _rand = line;
        var text = sarvo ? Say(LangMBoss.Script, line) : Say(LangMBossHigh.Script, line + LinesPerUnit * unit);
        if (text.ToString() == "") return;
        _messageText.Text = text;
        _messageObj.Shown = true;
        _time = 0;
    }

    protected override void OnFrame()
    {
        if (!_messageObj.Shown) return;
        _time += Clock.Delta;
        if (_time >= MaxViewTime) _messageObj.Shown = false;
    }
}
