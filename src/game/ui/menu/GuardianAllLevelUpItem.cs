/*
 * Offers one level for every hired guardian as a single purchase. SetMenu goes through the
 * guardian types and puts each open, hired one into one of three groups: waiting to learn a skill,
 * at the maximum level, or ready for a level. The first group sets the price of the second button,
 * the last that of the main button. The presses only queue requests, and Upgrade sends the count
 * from the latest SetMenu.
 */
using T.Guardian;
using T.Lang.UI;
using Request = E.AllGuardianLevelUpRequest;

namespace MainUI;

/// Raises all hired guardians by one level. The second button teaches them all skills that can be learned.
public sealed class GuardianAllLevelUpItem : MultiUpgradeMenuItem
{
    /// <summary>
    /// End itself is no guardian and neither is value 0, so an End of 31 would mean 30 guardians.
    /// </summary>
    const int GuardianCount = (int)GuardianType.End - 1;

    (int Open, int Level) _shown = (-1, -1);
    int _levelUpCount;

    protected override Text MulAction => Say(Common.Learn);
    protected override bool CanUpgradeMore => true;

    protected override Element Picture() => Image(Art.Guardians).Square(Sizes.Portrait);

    protected override void SetMenu()
    {
        int levels = 0, canLearn = 0, atMaxLevel = 0;
        long price = 0, skillPrice = 0;
        // A field keeps its value between calls, so without this reset the count would grow with
        // each update.
        _levelUpCount = 0;
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
        {
            if (Api.Query.Guardian.GetGameData(type) is not { IsOpen: true, Level: > 0 and var level } guardian) continue;
            levels += level;
            // Tested first, so a guardian who waits for a skill adds to the skill price only.
            if (guardian.IsSkillLevel(level))
            {
                canLearn++;
                skillPrice += guardian.Price(level, 1);
            }
            else if (guardian.IsMaxLevel) atMaxLevel++;
            else
            {
                _levelUpCount++;
                price += guardian.Price(level, 1);
            }
        }
        if (SetIfChanged(ref _shown, (Api.Query.Guardian.OpenCount, levels)))
        {
            var count = Text.Verbatim($"{_shown.Open:D2} / {GuardianCount}");
            _nameText.Text = Text.Verbatim(C.Ui.SpaceFormat).With(Say(Common.Guardians), count);
            SetLevel(levels);
        }
        SetDamage(Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용);
        SetMulPrice(skillPrice, false, canLearn > 0 && S.Storage.Instance.CanPay(skillPrice));
        // With three guardians at the maximum and one who can learn, this is false, and the main
        // button is merely disabled.
        var isMax = atMaxLevel > 0 && canLearn + _levelUpCount == 0;
        SetButton(Say(Common.All), price, _levelUpCount > 0 && S.Storage.Instance.CanPay(price), isMax);
    }

    /// Counts the press even if no guardian can be raised, because some may be able to learn a skill.
    protected override void ButtonClick()
    {
        if (CountPress() && PlayClickSound(_interactable)) Upgrade();
    }

    protected override void Upgrade() => Api.Events.AddEvent(Request.GetFromPool(_levelUpCount, Request.Type.LevelUp));
    protected override void UpgradeMore() => Api.Events.AddEvent(Request.GetFromPool(0, Request.Type.SkillUp));
}
