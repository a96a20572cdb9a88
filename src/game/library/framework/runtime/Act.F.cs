/*
 * Forwards public static calls to the private static functions of ActKZMgr through cached
 * delegates. The first call that finds its delegate null looks up the marked functions by
 * reflection and binds the whole set, so later calls cost only a null check and a delegate call.
 * The targets work on ActKZMgr.Instance, which creates the manager on demand. A behaviour
 * registers handlers, events are posted to the current or next frame, and IncreaseFrame swaps the
 * two.
 */
#nullable disable
namespace KZ.Act;

/// Static access to ActKZMgr. The region is generated from the marked functions there, and a test fails if it is out of date.
public static class F
{
    #region auto generate : kz mgr static method
    private static System.Action<KZ.OrvoShare.IEvent> s_AddEventImmediately;
    private static System.Action<KZ.OrvoShare.IEvent> s_AddEvent;
    private static System.Action<KZ.OrvoShare.IEventCaller, KZ.OrvoShare.IEventLisner, System.Int32> s_RegisteLister;
    private static System.Action<KZ.OrvoShare.IEventLisner> s_DestoryLister;
    private static System.Action s_IncreaseFrame;
    private static void KZMgrMethodsInit()
    {
      // Both the type and its functions are found by name, so a rename there compiles here and
      // fails only at the first call.
      var type = System.Type.GetType("KZ.Act.ActKZMgr");
      var methodes = KZ.Reflection.F.GetMethodAttrebute<KZ.KZAttribute.T.StaticMethodAutoGenerateAttribute>(type);
      // The delegate type must match the function's parameters exactly, or CreateDelegate throws.
      s_AddEventImmediately = (System.Action<KZ.OrvoShare.IEvent>)System.Delegate.CreateDelegate(typeof(System.Action<KZ.OrvoShare.IEvent>), methodes.Find(found => found.MethodInfo.Name == "AddEventImmediately").MethodInfo);
      s_AddEvent = (System.Action<KZ.OrvoShare.IEvent>)System.Delegate.CreateDelegate(typeof(System.Action<KZ.OrvoShare.IEvent>), methodes.Find(found => found.MethodInfo.Name == "AddEvent").MethodInfo);
      s_RegisteLister = (System.Action<KZ.OrvoShare.IEventCaller, KZ.OrvoShare.IEventLisner, System.Int32>)System.Delegate.CreateDelegate(typeof(System.Action<KZ.OrvoShare.IEventCaller, KZ.OrvoShare.IEventLisner, System.Int32>), methodes.Find(found => found.MethodInfo.Name == "RegisteLister").MethodInfo);
      s_DestoryLister = (System.Action<KZ.OrvoShare.IEventLisner>)System.Delegate.CreateDelegate(typeof(System.Action<KZ.OrvoShare.IEventLisner>), methodes.Find(found => found.MethodInfo.Name == "DestoryLister").MethodInfo);
      s_IncreaseFrame = (System.Action)System.Delegate.CreateDelegate(typeof(System.Action), methodes.Find(found => found.MethodInfo.Name == "IncreaseFrame").MethodInfo);
    }
    // Posts an event in this frame. It is lost if the listeners were already called.
    public static void AddEventImmediately(KZ.OrvoShare.IEvent e)
    {
      if (s_AddEventImmediately == null)
      {
        KZMgrMethodsInit();
      }
      s_AddEventImmediately(e);
    }
    // Posts an event for the next frame.
    public static void AddEvent(KZ.OrvoShare.IEvent e)
    {
      if (s_AddEvent == null)
      {
        KZMgrMethodsInit();
      }
      s_AddEvent(e);
    }
    /// <summary>
    /// The priority counts only when the listener is first registered. A second handler with
    /// priority 1 joins the existing entry of a listener registered with 5, which keeps its place.
    /// </summary>
    public static void RegisteLister(KZ.OrvoShare.IEventCaller caller, KZ.OrvoShare.IEventLisner listener, System.Int32 priority)
    {
      if (s_RegisteLister == null)
      {
        KZMgrMethodsInit();
      }
      s_RegisteLister(caller, listener, priority);
    }
    /// <summary>
    /// Removes the listener with its handlers. If this happens while events are being delivered,
    /// the listener can still be called in that round, because delivery runs over a copy.
    /// </summary>
    public static void DestoryLister(KZ.OrvoShare.IEventLisner listener)
    {
      if (s_DestoryLister == null)
      {
        KZMgrMethodsInit();
      }
      s_DestoryLister(listener);
    }
    // Called at the end of each frame.
    public static void IncreaseFrame()
    {
      // ActKZMgr hands this method to FrameEnder, so the first frame end may be what binds the
      // delegates.
      if (s_IncreaseFrame == null)
      {
        KZMgrMethodsInit();
      }
      s_IncreaseFrame();
    }
    #endregion // auto generate : kz mgr static method
}
