namespace Engine;

/// The picture of an image while its button is held, and while it cannot be pressed; otherwise the image has its own.
public sealed class PictureSwap(Image image, Picture? pressed, Picture? disabled)
{
    Picture? _own, _instead;

    internal void Show(bool interactable, bool held)
    {
        // What code has given the image since is its own from now on.
        if (_instead is null || image.Picture != _instead) _own = image.Picture;
        if (interactable) _instead = held ? pressed : null;
        else _instead = disabled;
        image.Picture = _instead ?? _own;
    }
}
