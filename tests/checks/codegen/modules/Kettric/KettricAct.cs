/*
 * Closes the inheritance chain of Act, whose behaviour comes from Act_AutoGen.
 */
namespace KZ.Kettric
{
  public sealed class Act : Act_AutoGen
  {
  }
}
