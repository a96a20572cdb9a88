global using Engine;
global using Enum = System.Enum;
