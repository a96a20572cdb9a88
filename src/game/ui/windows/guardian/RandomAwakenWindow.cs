/*
 * Fills the box each time it opens, from the animation type in UI.G. SetInfo picks the box
 * picture, then looks up a guardian or a servant and takes the icon, frame, name and grade from
 * there.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Anim = UI.AnimationType;

namespace ForemostUI;

/// Opens a box with a guardian or servant who was found, or awakened at random.
public sealed partial class RandomAwakenWindow : BoxWindow
{
    Image _frame, _icon;
    Label _name;
    Paragraph _rank;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetInfo();
    }

    void SetInfo()
    {
        var box = UI.G.FocusAnimationType == Anim.ServantAwake ? 5 : 3;
        _box.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__ItemEffect, box);
        // Stays None when neither case applies, for example when no guardian is found. The grade
        // line is written even then.
        var grade = Grade.None;
        // Cleared first so that a failed lookup does not leave the name from the previous opening.
        _name.Text = default;
        switch (UI.G.FocusAnimationType)
        {
            case Anim.GuardianAwake when FocusedGuardian.Find() is { } guardian:
                grade = guardian.Rank;
                _icon.Picture = Dq.Game.F.GetPortrait(guardian, isAwake: grade != Grade.Normal);
                Utl.Resource.Icon.SetFrame(grade, _frame);
                _name.Text = Say(LangGuardian.Name, (int)guardian.Type);
                break;
            // A servant is reached through the enemy entry for FocusUnitId, while the grade comes
            // from the player's own data.
            case Anim.ServantAwake when DataBase.Map.Enemy(UI.G.FocusUnitId) is { } enemy:
                var (type, servant, _) = Api.Unit.EnemyDbToUnitInfo(enemy);
                Dq.Game.F.SetAlbumIcons(type, servant, T.Unit.Race.None, 0, true, _icon, _frame, null);
                grade = UserData.GuardiansValue.GetServantGrade(servant);
                _name.Text = type == T.Unit.Type.중간_보스_하이 ? Say(LangMBossHigh.Name, servant) : Say(LangMBoss.Name, servant);
                break;
        }
        _rank.Text = Say(Common.AwakeningGrade).With(Say(LangGuardian.Grade, (int)grade));
    }
}
