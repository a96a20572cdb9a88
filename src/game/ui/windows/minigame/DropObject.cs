using System.Numerics;
using T.Orvo;

/// An object that falls through the field of a mini-game. After its fall, it is hidden until it is used again.
public sealed class DropObject(Tags type, Picture picture, float size) : Behaviour
{
    public enum DropObjectState { Hide, Drop }

    const float Floor = -370;

    Image _child;
    float _angle;

    public DropObjectState State { get; set; }

    /// Stars are caught at their edge, alarm clocks only at their centre.
    public float Radius => size * (type == Tags.BadObject ? 0 : .7f);

    /// Units per second.
    public float Speed { get; private set; }

    public Vector2 AnchoredPosition
    {
        get => new(Object.Position.X, Object.Position.Y);
        private set => Object.Position = new(value, 0);
    }

    protected override Element Layout() => Layers([_child = Image(picture).Untouchable()]).Square(size).At(Spot.Centre);

    protected override void OnCreate()
    {
        Object.Tag = $"{type}";
        InitObject();
    }

    public void InitObject()
    {
        State = DropObjectState.Hide;
        AnchoredPosition = C.MiniGame.DropObjectHidePos;
    }

    public void SetDropStart(Vector2 position, float speed)
    {
        State = DropObjectState.Drop;
        AnchoredPosition = position;
        Speed = speed;
    }

    protected override void OnFrame()
    {
        if (State == DropObjectState.Drop) SetMoveObject(Dq.Timer.DeltaTime(T.Timer.Type.Default));
    }

    void SetMoveObject(float time)
    {
        AnchoredPosition -= Speed * time * Vector2.UnitY;
        if (AnchoredPosition.Y < Floor) InitObject();
        if (type != Tags.BadObject) _child.Object.SetAngles(0, 0, _angle = (_angle - Speed * time) % 360);
    }
}
