namespace Engine;

/// Replaces the picture of an image while its button is pressed or disabled. Null keeps the original one.
public sealed class PictureSwap(Image image, Picture? pressed, Picture? disabled)
{
    Picture? _original, _replacement;

    internal void Show(bool interactable, bool held)
    {
        // If other code has changed the picture, that one becomes the original.
        if (_replacement is null || image.Picture != _replacement) _original = image.Picture;
        if (interactable) _replacement = held ? pressed : null;
        else _replacement = disabled;
        image.Picture = _replacement ?? _original;
    }
}
