/*
 * Loads the sprites of buttons and applies them to images. The Resource methods turn a subtype
 * into a link, take the button index from it, build the click and normal ids, and hand them to
 * ButtonSprites.Set. Once the sprites are set, On shows the normal one and returns a PictureSwap
 * with the other two. Filling must come before On, because the three fields start as null.
 */
using T.SubId;
using T.UI;
using Id = Api.Id;
using MainType = T.Id.MainType;

namespace Utl;

/// The pictures of a button: pressed, normal and disabled.
public sealed class ButtonSprites
{
    public Sprite? Pressed, Highlighted, Disabled;

    /// Shows the normal picture in the image. The result is for `Button.Swap`.
    public PictureSwap On(Image image)
    {
        // Highlighted holds the normal picture, so this is what the image shows until a swap takes
        // place.
        image.Picture = Highlighted;
        return new(image, Pressed, Disabled);
    }

    /// <summary>
    /// Two ids fill three fields: the disabled picture is the same sprite as the normal one.
    /// Existing values are overwritten, but an image that was already given to On keeps its earlier
    /// picture.
    /// </summary>
    internal void Set(int pressedId, int normalId)
    {
        Pressed = global::R.UI.SpriteFromUiId(pressedId);
        Highlighted = Disabled = global::R.UI.SpriteFromUiId(normalId);
    }
}

partial class Resource
{
    /// <summary>
    /// Only UISubTypeIndex is taken from the link; the overload with the index casts it to
    /// UIStateButton. The disabled set comes before the enabled set in the parameters, and since
    /// both have the same type, the compiler does not notice a swap.
    /// </summary>
    public static void SetStateButton(GetSpriteAtMainUI subType, ButtonSprites disable, ButtonSprites enable) =>
        SetStateButton(disable, enable, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtMainUI, (int)subType).UISubTypeIndex);
    public static void SetStateButton(GetSpriteAtForemostUI subType, ButtonSprites disable, ButtonSprites enable) =>
        SetStateButton(disable, enable, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtForemostUI, (int)subType).UISubTypeIndex);
    public static void SetStateButton(GetSpriteAtExtend subType, ButtonSprites disable, ButtonSprites enable) =>
        SetStateButton(disable, enable, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtExtend, (int)subType).UISubTypeIndex);

    /// <summary>
    /// One index is used for both arrays, so they must be parallel: index 2 fills disable[2] and
    /// enable[2]. Both elements must already hold an object, because they are filled in place.
    /// </summary>
    public static void SetStateButton(GetSpriteAtMainUI subType, int index, ButtonSprites[] disable, ButtonSprites[] enable) =>
        SetStateButton(subType, disable[index], enable[index]);
    public static void SetStateButton(GetSpriteAtForemostUI subType, int index, ButtonSprites[] disable, ButtonSprites[] enable) =>
        SetStateButton(subType, disable[index], enable[index]);
    public static void SetStateButton(GetSpriteAtExtend subType, int index, ButtonSprites[] disable, ButtonSprites[] enable) =>
        SetStateButton(subType, disable[index], enable[index]);

    public static void SetStateButton(ButtonSprites disable, ButtonSprites enable, int subIdIndex)
    {
        int Of(StateButtonOption option) => Id.ToId((UIStateButton)subIdIndex, option);
        disable.Set(Of(StateButtonOption.DisableClick), Of(StateButtonOption.DisableNormal));
        enable.Set(Of(StateButtonOption.EnableClick), Of(StateButtonOption.EnableNormal));
    }

    public static void SetButton(GetSpriteAtMainUI subType, ButtonSprites state) =>
        SetButton(state, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtMainUI, (int)subType));
    public static void SetButton(GetSpriteAtForemostUI subType, ButtonSprites state) =>
        SetButton(state, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtForemostUI, (int)subType));
    public static void SetButton(GetSpriteAtExtend subType, ButtonSprites state) =>
        SetButton(state, Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtExtend, (int)subType));

    public static void SetButton(ButtonSprites state, int subIdIndex) =>
        state.Set(Id.ToId((UIButton)subIdIndex, ButtonOption.Click), Id.ToId((UIButton)subIdIndex, ButtonOption.Normal));

    /// <summary>
    /// A link to anything but a UIButton is logged and leaves the state with the sprites it had
    /// before.
    /// </summary>
    static void SetButton(ButtonSprites state, Id.GetSpriteLinkInfo link)
    {
        if (link.UIMainType == MainType.UIButton) SetButton(state, link.UISubTypeIndex);
        else Dev.LogError("잘못된 타입(로그 보충 필요)");
    }
}
