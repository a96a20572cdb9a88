/*
 * Turns packed ids into sprites. Sprite takes ids of the GetSprite families, converts them to UI
 * ids and caches the result, while SpriteFromUiId starts from a UI id. Both lead to NameOf, which
 * builds the name that Named.Sprite draws from, so renaming an enum member changes which picture
 * is requested.
 */
using T.Option;
using T.SubId;
using T.UI;
using Id = Api.Id;
using MainType = T.Id.MainType;

namespace R;

/// Finds the small pictures of screens by their packed ids: icons, frames, marks.
public static class UI
{
    /// Caches sprites by id, because lists request them whenever a row changes.
    static readonly Dictionary<int, Sprite?> s_sprites = [];

    public static Sprite? Sprite(int getSpriteId)
    {
        // The check compares numbers, so the GetSprite families must stay together in MainType.
        if (Id.IdToMainType(getSpriteId) is < MainType.GetSpriteAtMainUI or > MainType.GetSpriteAtExtend) return null;
        // A null result is cached too, so an id without a name logs its error once and not on each
        // request.
        if (!s_sprites.TryGetValue(getSpriteId, out var sprite))
            s_sprites.Add(getSpriteId, sprite = SpriteFromUiId(Id.GetSpriteIdToUIId(getSpriteId)));
        return sprite;
    }

    public static Sprite? Sprite(GetSpriteAtMainUI family, int index) => Sprite(Id.ToId(family, index));
    public static Sprite? Sprite(GetSpriteAtForemostUI family, int index) => Sprite(Id.ToId(family, index));
    public static Sprite? Sprite(GetSpriteAtExtend family, int index) => Sprite(Id.ToId(family, index));

    public static Sprite? SpriteFromUiId(int uiId) => NameOf(uiId) is { } name ? Named.Sprite(name) : null;

    /// Returns null if the id does not stand for a picture of a screen.
    public static string? NameOf(int uiId)
    {
        switch (Id.IdToMainType(uiId))
        {
            case MainType.UIButton:
                Id.FromId(uiId, out UIButton button, out ButtonOption buttonOption);
                return $"{button}_{buttonOption}";
            case MainType.UICountry:
                Id.FromId(uiId, out UICountry country, out var which);
                // A language follows an underscore, a country does not: Language with KR gives
                // Language_KR.
                return country == UICountry.Language ? $"{country}_{(SupportLanguge)which}" : $"{country}{(Country)which}";
            case MainType.UIPanel:
                Id.FromId(uiId, out UIPanel panel);
                return $"{panel}";
            case MainType.UIPanelList:
                Id.FromId(uiId, out UIPanelList list, out var index);
                // The index is padded to five digits: 7 ends in _00007.
                return $"{list}_{index:D5}";
            case MainType.UIState:
                Id.FromId(uiId, out UIState state, out StateOption stateOption);
                return $"{state}_{stateOption}";
            case MainType.UIStateButton:
                Id.FromId(uiId, out UIStateButton stateButton, out StateButtonOption option);
                return $"{stateButton}_{option}";
            default:
                // An id of a GetSprite family also ends here if it was not converted to a UI id
                // first.
                Dev.LogError("정의 되지 않은 타입(로그 보충 예정)");
                return null;
        }
    }
}
