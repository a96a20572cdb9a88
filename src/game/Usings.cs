// All files of the game can use the engine and the functions that build layouts.
global using Engine;
global using Wandlight.Layout;
global using static Wandlight.Layout.Build;
global using static Wandlight.Layout.Parts;
global using static Wandlight.Layout.Pieces;
global using static Wandlight.Layout.Texts;
global using FromFile = System.Runtime.CompilerServices.CallerFilePathAttribute;
global using FromLine = System.Runtime.CompilerServices.CallerLineNumberAttribute;
