namespace KZ.Sample
{
  public sealed class Act : Act_AutoGen
  {
  }
}
