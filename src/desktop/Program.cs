using Engine;
using Wandlight;

return Desktop.Run(args, "Wandlight", static _ =>
{
    TitleScene.Define();
    Scenes.Load("Logo");
});
