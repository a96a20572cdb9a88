using T.Guardian;
using Icon = Utl.Resource.Icon;

/// Shows a relic. An enchanted relic has a shining background, and a better frame at high levels.
public static class RelicPicture
{
    public static void Show(Gd.Relic.Relic relic, Image icon, Image ground, Image frame)
    {
        Icon.Relic.Set(relic.Type, icon);
        Icon.SetGround(relic.IsRebirth ? IconGround.Shining : IconGround.Plain, ground);
        Icon.SetFrame(!relic.IsRebirth ? Grade.Normal : relic.Level > relic.Db.NonRebirthMaxLevel ? Grade.Gold : Grade.Silver, frame);
    }
}
