/// Places the camera so that the world's origin is in the lower left corner of the view.
public sealed class CameraPosition : Behaviour
{
    protected override void OnCreate()
    {
        var half = Camera.Main!.OrthographicSize;
        Object.Position = new(C.ScWidth * half / C.ScHeight, half, -10);
    }
}
