/*
 * Adds only a sealed, concrete type to Act_AutoGen.
 */
namespace KZ.RData;

public sealed class Act : Act_AutoGen;
