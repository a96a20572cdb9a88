global using Dq;
global using T.Guardian;
global using T.Server;
global using Math = System.Math;
