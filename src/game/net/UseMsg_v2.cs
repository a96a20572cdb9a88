/*
 * Defines one enum whose members have no explicit numbers, so each value is its position, and
 * inserting or reordering members shifts the later ones.
 */
namespace P;

/// Claims a mail.
public static partial class UseMsg_v2
{
    /// What claiming it has changed.
    public enum ChangeItemKind
    {
        None, Ruby, Venus, Reinforcement, MiniGameMoney, MemoryPiece, TranscendenceStone, StoreItem, InventoryItem, Fruit,
        Rune, Relic, AncientRune, Sapphire, Seed, BaldrPotion, StarDust, Wealth, GuardianSoul, SealedCryStal,
        SealedInventoryItem, SkillInventoryItem, AnotherMomentum, CostumePiece, Guardian, UnitCostume, Amethyst,
    }
}
