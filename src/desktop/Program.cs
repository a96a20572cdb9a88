using Engine;
using Wandlight;

OwnServer? server = null;
var code = Desktop.Run(args, "Wandlight", _ =>
{
    server = new();
    GameScenes.Define();
    Scenes.Load("Logo");
});
server?.Dispose();
return code;
