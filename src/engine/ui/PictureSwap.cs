namespace Engine;

/// Replaces the picture of an image while its button is pressed or disabled. Null keeps the original one.
public sealed class PictureSwap(Image image, Picture? pressed, Picture? disabled)
{
    Picture? _own, _instead;

    internal void Show(bool interactable, bool held)
    {
        // If other code has changed the picture, that one becomes the original.
        if (_instead is null || image.Picture != _instead) _own = image.Picture;
        if (interactable) _instead = held ? pressed : null;
        else _instead = disabled;
        image.Picture = _instead ?? _own;
    }
}
