/*
 * Forwards static calls to the private functions of GameKZMgr through delegates that the first
 * call binds by reflection. FrameStarter and FrameEnder report the phase of the frame through it.
 */
#nullable disable
namespace KZ.Game;

/// Static access to GameKZMgr. The region is generated from the marked functions there, and a test fails if it is out of date.
public static class F
{
    public static class Request
    {
        public static void StorageExchange(K.Storage from, int fromAmount, K.Storage to, int toAmount) { }
    }

    #region auto generate : kz mgr static method
    /// <summary>
    /// Bound to static functions, the delegates hold no manager object, so they stay valid if the
    /// manager is replaced.
    /// </summary>
    private static System.Action<KZ.Game.K.FrameState> s_ChangeFrameState;
    private static System.Action s_IncreareCurrentFrame;
    private static void KZMgrMethodsInit()
    {
      var type = System.Type.GetType("KZ.Game.GameKZMgr");
      var methodes = KZ.Reflection.F.GetMethodAttrebute<KZ.KZAttribute.T.StaticMethodAutoGenerateAttribute>(type);
      // Finds the function by its name in text, so renaming it in GameKZMgr requires this region
      // to be generated again.
      s_ChangeFrameState = (System.Action<KZ.Game.K.FrameState>)System.Delegate.CreateDelegate(typeof(System.Action<KZ.Game.K.FrameState>), methodes.Find(found => found.MethodInfo.Name == "ChangeFrameState").MethodInfo);
      s_IncreareCurrentFrame = (System.Action)System.Delegate.CreateDelegate(typeof(System.Action), methodes.Find(found => found.MethodInfo.Name == "IncreareCurrentFrame").MethodInfo);
    }
    /// <summary>
    /// Overwrites the stored phase without checking the order of phases.
    /// </summary>
    public static void ChangeFrameState(KZ.Game.K.FrameState state)
    {
      if (s_ChangeFrameState == null)
      {
        KZMgrMethodsInit();
      }
      s_ChangeFrameState(state);
    }
    public static void IncreareCurrentFrame()
    {
      if (s_IncreareCurrentFrame == null)
      {
        KZMgrMethodsInit();
      }
      s_IncreareCurrentFrame();
    }
    #endregion // auto generate : kz mgr static method
}
