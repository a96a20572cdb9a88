using System.Numerics;

namespace Engine;

partial class SceneObject
{
    Vector3 _position, _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;
    Vector2 _layoutPosition;
    Matrix3x2 _world;
    float _worldZ;
    bool _isWorldOutdated = true;

    /// Relative to the centre of the parent, or to the place that the parent's layout assigns. Y grows upwards.
    public Vector3 Position
    {
        get => _position;
        set
        {
            if (_position == value) return;
            if (_position.Z != value.Z) Field.InvalidateOrder();
            _position = value;
            InvalidateWorld();
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            InvalidateWorld();
        }
    }

    /// Normalised when set; 0 counts as no rotation.
    public Quaternion Rotation
    {
        get => _rotation;
        set
        {
            value = value.LengthSquared() > 0 ? Quaternion.Normalize(value) : Quaternion.Identity;
            if (_rotation == value) return;
            _rotation = value;
            InvalidateWorld();
        }
    }

    /// Sets the rotation in degrees. Z rotates a picture on the screen, and 180 for y mirrors it.
    public void SetAngles(float x, float y, float z)
    {
        const float degree = MathF.PI / 180;
        Rotation = Quaternion.CreateFromYawPitchRoll(y * degree, x * degree, z * degree);
    }

    /// Where the parent's layout puts the centre of this object, relative to the parent's centre.
    internal Vector2 LayoutPosition
    {
        get => _layoutPosition;
        set
        {
            if (_layoutPosition == value) return;
            _layoutPosition = value;
            InvalidateWorld();
        }
    }

    /// Transforms from this object to its scene.
    public Matrix3x2 World
    {
        get
        {
            if (_isWorldOutdated) UpdateWorld();
            return _world;
        }
    }

    /// Pending layout changes are applied before it is read or set.
    public Vector3 WorldPosition
    {
        get
        {
            Element?.UpdateLayout();
            return new(World.Translation, _worldZ);
        }
        set
        {
            Element?.UpdateLayout();
            // A parent with the scale 0 has no inverse.
            if (!Matrix3x2.Invert(Parent?.World ?? Matrix3x2.Identity, out var inverse)) return;
            Position = new(Vector2.Transform(new(value.X, value.Y), inverse) - _layoutPosition, value.Z - (Parent?.WorldPosition.Z ?? 0));
        }
    }

    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * _scale : _scale;

    Quaternion WorldRotation => Parent is { } parent ? parent.WorldRotation * _rotation : _rotation;

    /// Restores position, rotation and scale in the scene after a change of parent.
    void RestoreWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Rotation = Quaternion.Conjugate(Parent?.WorldRotation ?? Quaternion.Identity) * rotation;
        var parentScale = Parent?.WorldScale ?? Vector3.One;
        Scale = new(Divide(scale.X, parentScale.X), Divide(scale.Y, parentScale.Y), Divide(scale.Z, parentScale.Z));
        WorldPosition = position;

        static float Divide(float world, float parent) => parent == 0 ? 1 : world / parent;
    }

    /// Most objects on the battle field have no rotation and no parent. Handling these cases separately saves a fifth of their drawing
    /// time.
    void UpdateWorld()
    {
        _isWorldOutdated = false;
        _world = new(_scale.X, 0, 0, _scale.Y, _position.X + _layoutPosition.X, _position.Y + _layoutPosition.Y);
        _worldZ = _position.Z;
        if (!_rotation.IsIdentity) ApplyRotation();
        if (Parent is { } parent) ApplyParent(parent);
    }

    /// Projects a rotation in space onto the screen.
    void ApplyRotation()
    {
        var turn = Matrix4x4.CreateFromQuaternion(_rotation);
        _world.M11 = _scale.X * turn.M11;
        _world.M12 = _scale.X * turn.M12;
        _world.M21 = _scale.Y * turn.M21;
        _world.M22 = _scale.Y * turn.M22;
    }

    void ApplyParent(SceneObject parent)
    {
        _world *= parent.World;
        _worldZ += parent._worldZ;
    }

    /// Marks the transforms of this object and everything below it as outdated. If this one is marked, the others are, too.
    void InvalidateWorld()
    {
        if (_isWorldOutdated) return;
        _isWorldOutdated = true;
        foreach (var child in _children) child.InvalidateWorld();
    }
}
