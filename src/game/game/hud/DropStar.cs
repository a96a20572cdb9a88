/*
 * Moves its object down and to the right by equal steps while the image spins, and hides it below
 * -1 or more than 1 beyond the camera's width.
 */
using System.Numerics;

/// A star that falls across the background.
public sealed class DropStar : Behaviour
{
    readonly SceneObject _image;
    float _width = 3, _moveSpeed = 1, _rotationSpeed = -100, _turn;

    public DropStar(SceneObject image) => _image = image;

    protected override void OnCreate() => SetConfigValues();
    protected override void OnFirstFrame() =>
        new T.GameObjectEvents(this, 0).Registe((E.UpdateConfigs _) => SetConfigValues()).EndRegiste();

    void SetConfigValues()
    {
        if (T.DqData.Get(T.IDqData.Kind.Global_Client) is T.Global.Client configuration) _width = configuration.CameraWidth;
    }

    /// <summary>
    /// Ties the spin to the speed, so a star twice as fast turns at -200.
    /// </summary>
    public void SetMoveSpeed(float speed) => (_moveSpeed, _rotationSpeed) = (speed, -100 * speed);

    protected override void OnFrame()
    {
        var place = Object.Position;
        // Scaling by the frame's time keeps the speed independent of the frame rate.
        if (place.Y > -1 && place.X < _width + 1) Object.Position = place + new Vector3(1, -1, 0) * (_moveSpeed * Clock.Delta);
        else Object.Shown = false;
        _image.SetAngles(0, 0, _turn += _rotationSpeed * Clock.Delta);
    }
}
