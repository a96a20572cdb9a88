// The game has a Dq.Math too.
global using Math = System.Math;
