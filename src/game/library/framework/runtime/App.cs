/*
 * Answers the framework's questions about its platform and about which concrete class stands
 * behind an abstract service. Callers use the static methods of SIAct, which pass to one shared
 * Act, and Act decides by comparing types. Singleton managers use the type mapping to find their
 * concrete class, while FindSIImpl creates service objects.
 */
namespace KZ.App.K
{
    public enum Assembly
    {
        /// <summary>
        /// The values follow from position, so a name inserted in the middle shifts the later ones.
        /// None is 0 and End, now 10, marks the end of the range.
        /// </summary>
        None, Admin, ProejctPublisherShare, ProjectShare, Server, ServerShare, Share, Orvo, OrvoEditorShare, OrvoShare, End,
    }

    public enum Plaform { None, Android, Editor, IOS, Unknown, End }
    public enum AOSPayment { None, GooglePlay, NaverAppStore, End }
    public enum Composition { None, Debug, Release, End }
    public enum Contry { None, CH, DE, FR, JP, KR, TW, US, End }
}

namespace KZ.App
{
    public class SIAct_AutoGen;

    /// Finds the classes that implement the framework's abstract services.
    public abstract class SIAct : SIAct_AutoGen
    {
        /// <summary>
        /// The first access creates the Act and later ones reuse it, so state added to Act would be
        /// shared by the callers.
        /// </summary>
        static SIAct Instance => field ??= new Act();

        protected abstract bool IsSIMgrTypeInner(Type type);
        protected abstract Type? SIMgrTypeToMgrTypeInner(Type type);
        protected abstract System.Reflection.Assembly? FindAssemblyInner(K.Assembly assembly);
        protected abstract TService? FindSIImplInstance<TService>() where TService : class;

        /// <summary>
        /// True only for an abstract manager type that has a mapping. A concrete manager such as
        /// UI.UIKZMgr gives false, and its own type is then used.
        /// </summary>
        public static bool IsSIMgrType(Type type) => Instance.IsSIMgrTypeInner(type);
        public static Type? SIMgrTypeToMgrType(Type type) => Instance.SIMgrTypeToMgrTypeInner(type);
        public static System.Reflection.Assembly? FindAssembly(K.Assembly assembly) => Instance.FindAssemblyInner(assembly);
        public static TService? FindSIImpl<TService>() where TService : class => Instance.FindSIImplInstance<TService>();
    }

    partial class Act : SIAct
    {
        public static K.Plaform Plaform => K.Plaform.Android;
        public static bool IsPlaying => true;

        // The storage account for play logs. The game has none by default.
        public static string PlayLogStorageAccountName => Environment.GetEnvironmentVariable("WANDLIGHT_PLAYLOG_ACCOUNT") ?? "";
        /// <summary>
        /// The variable is read at each access, and an unset one gives an empty text rather than
        /// null.
        /// </summary>
        public static string PlayLogStorageKeyValue => Environment.GetEnvironmentVariable("WANDLIGHT_PLAYLOG_KEY") ?? "";

        protected override bool IsSIMgrTypeInner(Type type) => SIMgrTypeToMgrTypeInner(type) is not null;

        protected override Type? SIMgrTypeToMgrTypeInner(Type type)
        {
            // A new abstract manager needs a pair here. Without one the result is null, and
            // IsSIMgrType, which relies on this method, gives false as well.
            if (type == typeof(UI.IUIKZMgr)) return typeof(UI.UIKZMgr);
            return type == typeof(R.IRKZMgr) ? typeof(R.RKZMgr) : null;
        }

        protected override System.Reflection.Assembly? FindAssemblyInner(K.Assembly assembly) => assembly switch
        {
            K.Assembly.Share => typeof(SpecialPurpuse.Share).Assembly,
            K.Assembly.Orvo => typeof(SpecialPurpuse.Orvo).Assembly,
            K.Assembly.OrvoEditorShare => typeof(SpecialPurpuse.OrvoEditorShare).Assembly,
            K.Assembly.OrvoShare => typeof(SpecialPurpuse.OrvoShare).Assembly,
            _ => null,
        };

        protected override TService? FindSIImplInstance<TService>() where TService : class
        {
            // Each call creates a new object, so callers that need shared state must keep the
            // result. The cast with "as" is needed because the compiler can't tell that TService
            // is the compared type.
            if (typeof(TService) == typeof(UI.SIAct)) return new UI.Act() as TService;
            if (typeof(TService) == typeof(R.SIAct)) return new R.Act() as TService;
            // An unknown service is logged and gives null, so callers must check the result.
            Dev.LogErrorFormat("{0}은 SI impl 클레스가 존재하지 않는다.", typeof(TService).FullName);
            return null;
        }
    }
}

public class ApplicationModule : Behaviour;

public class InputIPField : Behaviour
{
    public TextField? ipInput;
    public Label? messageText;
    public void Excute() { }
}

public static class EncryptSample
{
    public static void Do() { }
}
