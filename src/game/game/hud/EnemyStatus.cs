/*
 * Keeps the enemy's name, health bar and health digits in step with the battle events. ShowEnemy
 * starts a new enemy with full health, UpdateEnemyStatus events then pass through SetHp, and Clear
 * empties the display between battles. The labels and the bar are assigned by Layout, so it must
 * have run before OnCreate.
 */
using T.Map.Stage;

namespace MainUI;

/// Shows the enemy's name and health.
public sealed partial class EnemyStatus : Behaviour
{
    Label _nameText, _unknown, _hpGrade;
    Label[] _hpTexts, _hpDots;
    Gauge _hpBar;
    Element _hpTextObject;
    readonly Timer _timer = new();

    /// <summary>
    /// _hp is the value now on display, so that SetHp can skip repeats.
    /// </summary>
    long _hp, _maxHP;
    /// <summary>
    /// No real grade is -1, so the first update always sets the grade label.
    /// </summary>
    int _grade = -1;
    bool _isDeath;

    protected override void OnCreate() => _hpBar.JumpTo(0);

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateEnemyStatus e) => SetHp(e.Hp))
        .Registe((E.ProduceAnimState e) => { if (e.State == E.ProduceAnimState.Type.DoorClose) Clear(); })
        .Registe((E.PlayWarning _) => Clear())
        .Registe((E.UpdateStageStatus e) => { if (e.IsFinish && e.RemakeStageKind.StartedBattle.StartsWithBoss) Clear(); })
        .Registe<E.UpdateAreaStatus>(ShowEnemy)
        .Registe((E.ChangeEnemyName e) => _nameText.Text = Text.Verbatim(e.Name ?? ""))
        .EndRegiste();

    void Clear()
    {
        _nameText.Text = default;
        SetHp(0);
    }

    void ShowEnemy(E.UpdateAreaStatus e)
    {
        // A reprint battle is judged by the reprinted area, not by the current one.
        var boss = e.MoveAreaKind switch
        {
            { NextBattle.StartsWithBoss: true } => true,
            { NextBattle: SpecialBattle.Reprint } => Dq.Ask.Map.IsBossArea(Api.Query.Stage.ReprintArea),
            _ => Dq.Ask.Map.IsBossArea(e.CurrentArea),
        };
        if (boss) _timer.Object.Shown = true;

        // While this holds, "???" replaces the health digits. The bar still moves.
        _isDeath = Api.Cash.Map.사신_적용 && !Dq.Ask.Map.IsBossArea(e.CurrentArea) && !Api.Query.Stage.Special.StartsWithBoss;
        _unknown.Shown = _isDeath;
        _hpTextObject.Shown = !_isDeath;
        _nameText.Text = Text.Verbatim(e.EnemyName ?? "");
        _maxHP = e.MaxEnemyHP;
        _hpBar.JumpTo(1);
        // Forces SetHp to redraw, even if the new enemy's maximum equals the health last shown.
        // _maxHP must be set before, as the bar is a share of it.
        _hp = -1;
        SetHp(_maxHP);
    }

    void SetHp(long hp)
    {
        if (_hp == hp) return;
        _hp = hp;
        // The bar is empty if there is no enemy.
        _hpBar.Value = _maxHP > 0 ? (float)((double)hp / _maxHP) : 0;

        var (shown, grade) = (hp, 0);
        // Korean shows the full number. Other languages, or a missing LocalDisk, shorten it. Only
        // the copy is shortened, so the bar keeps its precision.
        if (S.LocalDisk.InstanceOrNull is not { OptionValue.SupportLanguge: T.Option.SupportLanguge.KR })
        {
            var length = Math.Max(1, Utl.Number.NumberLength(hp));
            grade = Dq.Game.F.GetGameValueGrade(ref shown, ref length);
        }
        if (_grade != grade)
        {
            _grade = grade;
            _hpGrade.Text = Text.Verbatim(C.Ui.GameValueGrade[grade]);
            _hpGrade.Shown = grade > 0;
        }
        // Goes from the highest group down. For 1,234,567, groups 4 and 3 stay hidden, group 2
        // takes its text from FirstHPInts, and groups 1 and 0 take theirs from HPInts. Group 0 is
        // shown even for zero.
        var hasDigits = false;
        for (var i = _hpTexts.Length - 1; i >= 0; i--)
        {
            var group = (int)Utl.Number.HpIndexNumber(shown, i);
            var isShown = hasDigits || group > 0 || i == 0;
            _hpTexts[i].Shown = isShown;
            if (i > 0) (_hpDots[i - 1].Shown, _hpDots[i - 1].Text) = (isShown, Text.Verbatim(Text.ThousandsSeparator));
            if (isShown) _hpTexts[i].Text = Text.Verbatim((hasDigits ? Utl.Number.HPInts : Utl.Number.FirstHPInts)[group]);
            hasDigits = isShown;
        }
    }
}
