/*
 * Keeps the UserData.SkillStorageValue read at construction; later assignments there are not
 * followed.
 */
namespace Gd.SkillStorage;

public sealed partial class SkillStorage
{
    public readonly T.Ud.SkillStorage Ud = UserData.SkillStorageValue;
}
