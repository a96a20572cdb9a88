/*
 * Runs the game and creates its server only after the logo is shown.
 */
using Engine;
using Wandlight;

OwnServer? server = null;
var code = Desktop.Run(args, "Wandlight", static _ =>
{
    GameScenes.Define();
    Scenes.Load("Logo");
}, afterStart: () => server = new());
server?.Dispose();
return code;
