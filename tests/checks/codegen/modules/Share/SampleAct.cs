/*
 * Shares one SIAct, which Instance finds through App.SIAct on first use and then keeps in
 * _instance.
 */
namespace KZ.Sample
{
  public abstract class SIAct : SIAct_AutoGen
  {
    public static SIAct _instance;
    public static SIAct Instance
    {
      get
      {
        if (_instance == null)
        {
          _instance = App.SIAct.FindSIImpl<SIAct>()!;
        }
        return _instance;
      }
    }
  }
}
