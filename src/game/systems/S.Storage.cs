namespace S;

/// What the player owns and pays with.
public sealed partial class Storage : Manager<Storage>
{
    public Gd.Storage.Storage? GameData { get; private set; }

    /// Gold.
    public bool CanPay(long price) => GameData?.CanChangeGold(-price) ?? false;
}
