using Engine;
using Wandlight;

return Desktop.Run(args, "Wandlight", static _ => Scenes.Load("Logo"));
