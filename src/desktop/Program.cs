using Engine;
using Wandlight;

return Desktop.Run(args, "Wandlight", static _ =>
{
    GameScenes.Define();
    Scenes.Load("Logo");
});
