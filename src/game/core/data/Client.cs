using System.Reflection;
using T.Dq;
using T.Maths;

namespace T.Global;

/// Settings of the client, such as its frame rate and the look of damage numbers. A file contains only the values that it changes.
public sealed partial class Client : IDqData
{
    public enum InitType { SetByDefault, SetByTrash }
    public enum VisibleType { None = -1, InVisible, Visible }
    public enum EnableType { None = -1, Disable, Enable }

    /// Used until GameManager sets another rate.
    public int Fps = 45;

    public float MultyTouchValidTime = .5f, TouchDelayTime;

    public VisibleType DebugMenuVisible, ConsoleVisible, FrameLoggerVisible;
    public int ConsoleMaxLog = 100, FrameLoggerCount = 10;
    public Vec2 ConsoleWindowMinAnchor = new(.04f, .02f), ConsoleWindowMaxAnchor = new(.96f, .85f);

    /// The numbers that fly up from a hit enemy.
    public int HUDTextCount = 500, HUDTextFadeTimeRate = 75;
    public float HUDTextWaitDuration = .8f, HUDTextSize = .18f;
    public float HUDTextNormalMoveUpSpeed = .3f, HUDTextCriticalMoveUpSpeed = 3;
    public float HUDTextNormalAcceleration = 5, HUDTextCriticalAcceleration = 20;
    public float HUDTextMoveHorizontalSpeedMin = 1, HUDTextMoveHorizontalSpeedMax = 3.5f;
    public float HUDTextCriticalMulSize = 1.2f;

    /// The movement of an enemy that is hit.
    public float EnemyScaleSize = .95f, EnemyScaleDuration = .15f, EnemyFadeSpeed = 5, EnemyBounceDelta = .25f, EnemyBounceDuration = 2;

    /// The part of the world that the camera shows, in world units.
    public float CameraWidth = C.ScWidth * C.App.RatioCamera, CameraHeight = C.ScHeight * C.App.RatioCamera;

    public EnableType NetworkMode;
    public string? NetWorkAddress = "http://localhost:5000/", UserID = "test_user_id";

    public int MaterCriticalPercent = 10, RebirthLimitStage = 50, DeathSpawnArea = 50;
    public float DeathSpawnLimit = 2;
    public long DeathHpMultyPerSpawn = 100;

    static readonly FieldInfo[] s_fields = [.. typeof(Client).GetFields().Where(field => field.FieldType != typeof(Vec2))];

    /// Creates an object in which all values are unset, to be filled from JSON.
    public Client() : this(InitType.SetByTrash) { }

    public Client(InitType initType) : base(Kind.Global_Client)
    {
        if (initType == InitType.SetByDefault) return;
        foreach (var field in s_fields) field.SetValue(this, UnsetValue(field.FieldType));
    }

    /// Copies the values that are set, except the size of the camera, which always follows the screen.
    public override void Assign(IDqData raw, AssignPolicy policy)
    {
        base.Assign(raw, policy);
        foreach (var field in s_fields)
        {
            if (field.Name is nameof(CameraWidth) or nameof(CameraHeight)) continue;
            var value = field.GetValue(raw);
            if (!Equals(value, UnsetValue(field.FieldType))) field.SetValue(this, value);
        }
    }

    /// Returns the value of an unset field.
    static object? UnsetValue(Type type) =>
        type == typeof(float) ? float.MinValue
        : type == typeof(int) ? int.MinValue
        : type == typeof(long) ? long.MinValue
        : type.IsEnum ? Enum.ToObject(type, -1)
        : null;
}
