namespace Engine;

/// The picture of an image while its button is held, and while it cannot be pressed; otherwise the image has its own.
public sealed class PictureSwap(Image image, Picture? pressed, Picture? disabled)
{
    readonly Picture? _own = image.Picture;

    internal void Show(bool interactable, bool held) => image.Picture = (interactable ? held ? pressed : null : disabled) ?? _own;
}
