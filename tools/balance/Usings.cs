// Without this, Math could also be Dq.Math.
global using Math = System.Math;
