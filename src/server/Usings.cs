// What nearly every answer speaks of.
global using Dq;
global using T.Guardian;
global using T.Server;
global using Math = System.Math;
