/*
 * Shows the hero's portrait, grade, damage and level, and offers one or ten levels at a time.
 * SetMenu works out both prices and both checks from the current level. The base class turns
 * presses into Upgrade or UpgradeMore, which only send a request event, so new values appear after
 * a later event marks the row as stale.
 */
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// The hero. Each level makes the player's taps stronger.
public sealed class MasterMenuItem : MultiUpgradeMenuItem
{
    Image _grade;

    static int Discount => (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.MasterPriceDown);

    protected override Element[] Marks() => [_grade = Image().Square(Sizes.Badge).At(Spot.BottomRight, 4, 4)];

    protected override void OnCreate()
    {
        // The base method creates the press counter, without which ButtonClick would fail.
        base.OnCreate();
        _button.Named("Tuto_Master_LeveLUp");
        _nameText.Text = Say(LangMaster.Name, 1);
    }

    protected override void SetMenu()
    {
        var rebirths = UserData.ServerValue.RebirthCount;
        Utl.Resource.Icon.Master.Set(_image, null, _grade, UserData.MasterValue.EquipCostume, rebirths);
        SetFrame(Dq.Game.F.GetMasterGrade(rebirths));
        var level = Api.Query.Master.MasterLevel;
        var isMax = DataBase.Master.Damage.IsMaxLevel(level);
        SetLevel(level);
        SetDamage(Api.Cash.Master.총_순수_데미지);
        SetButton(Say(Common.LevelUp), DataBase.Master.Damage.Price(level, 1, Discount), Api.Query.Master.CanMasterLevelUp(1), isMax);
        SetMulPrice(DataBase.Master.Damage.Price(level, LevelsAtOnce, Discount), isMax, Api.Query.Master.CanMasterLevelUp(LevelsAtOnce));
    }

    /// <summary>
    /// Checks one level, not ten. If the player can pay for only 4, the second button may appear,
    /// but it is dimmed and pressing it upgrades nothing.
    /// </summary>
    protected override bool CanUpgradeMore => _interactable;

    protected override void Upgrade() => Api.Events.AddEvent(E.MasterLevelUpRequest.GetFromPool(1));
    protected override void UpgradeMore() => Api.Events.AddEvent(E.MasterLevelUpRequest.GetFromPool(LevelsAtOnce));
}
