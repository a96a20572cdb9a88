using T.Guardian;
using Icon = Utl.Resource.Icon;

/// A relic as rows and windows show it: the ground of an enchanted one shines, and its frame grows with its level.
public static class RelicPicture
{
    public static void Show(Gd.Relic.Relic relic, Image icon, Image ground, Image frame)
    {
        Icon.Relic.Set(relic.Type, icon);
        Icon.SetGround(relic.IsRebirth ? IconGround.Shining : IconGround.Plain, ground);
        Icon.SetFrame(!relic.IsRebirth ? Grade.Normal : relic.Level > relic.Db.NonRebirthMaxLevel ? Grade.Gold : Grade.Silver, frame);
    }
}
