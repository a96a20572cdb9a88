/*
 * Changes the ruby and fruit balances in the user data. Each method checks the change, writes the
 * balance and then posts an update with the reason and the amount.
 */
using T.Storage;

namespace Gd.Storage;

partial class Storage
{
    /// Changes the number of rubies. Free rubies are spent before paid ones.
    public bool ChangeRuby(int changeAmount, ChangeRubyKind kind, StoreItemType storeItemType)
    {
        if (!CanChangeRuby(changeAmount)) return false;
        // A change of 0 also takes this branch and writes back the total just read.
        if (changeAmount < 1) Ud.SetAllRuby(Ud.GetAllRuby() + changeAmount);
        else Ud.Ruby += changeAmount;
        PostUpdate(UpdateStorageKind.ChangeRuby, (int)kind, changeAmount, storeItemType);
        return true;
    }

    public bool ChangeFruit(int changeAmount, ChangeFruitKind kind)
    {
        if (!CanChangeFruit(changeAmount)) return false;
        Ud.Fruit += changeAmount;
        PostUpdate(UpdateStorageKind.ChangeFruit, (int)kind, changeAmount);
        return true;
    }
}
