namespace S;

/// The guardians' costumes.
public sealed partial class CostumeState : Manager<CostumeState>
{
    public Gd.CostumeState.CostumeState? GameData { get; private set; }
}
