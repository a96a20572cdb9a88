namespace MainUI;

/// A row for a character who fights. Level and damage are below the name.
public abstract class FighterMenuItem : MenuWindowItem
{
    long _damage = -1;

    protected override Element[] Marks() => [];

    protected override Element Lines() => FighterLines().Grow();

    protected virtual Element FighterLines() => Column([
        Row([_nameText = Heading().ToLeft()]),
        Row([_levelText = Small().ToLeft(), Stat(Image(Art.Swords), _infoText = Small())]),
    ]);

    protected void SetDamage(long damage)
    {
        if (SetIfChanged(ref _damage, damage)) _infoText.Text = Short(damage);
    }

    /// Shows the damage of servants, in green if a blessing increases it.
    protected void SetServantDamage(long damage)
    {
        SetDamage(damage);
        _infoText.Tint(UserData.MasterValue.GetBlessingLevel((int)T.Master.BlessingKind.ServantATKUp) > 0 ? C.Ui.Green : null);
    }

    protected override Text Level(int level) => Say(T.Lang.UI.Reprint.Level).With(level);
}
