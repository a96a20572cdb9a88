/*
 * Keeps the phase and number of the current frame in one data object owned by the GameKZMgr
 * singleton. Other code changes them through the static F, whose delegates lead to the private
 * functions here, and those reach the data through Instance.
 */
using KZ.KZAttribute.T;
using KZ.OrvoShare;

namespace KZ.Game.K
{
    /// <summary>
    /// The phases are in alphabetical order, not in the order of a frame, so comparing them by size
    /// says nothing about time: LateUpdate is 4 and Update is 5.
    /// </summary>
    public enum FrameState { None, BeforeUpdate, Coroutine, EndFrameCoroutine, LateUpdate, Update, End }
    public enum Storage { None, Coin, Crystal, GameLife, End }
    public enum UpdateStorageResult { None, NotEnoughCoin, NotEnoughCrystal, NotEnoughGameLife, Success, End }
}

namespace KZ.Game.T
{
    public sealed class GlobalData
    {
        public K.FrameState FrameState { get; private set; }
        public int CurrentFrame { get; private set; }
        public void SetFrameState(K.FrameState rhs) => FrameState = rhs;
        public void SetCurrentFrame(int rhs) => CurrentFrame = rhs;
    }
}

namespace KZ.Game
{
    public sealed class Enum;

    /// Stores the phase and the number of the current frame. If a GameStarter runs, the key A opens a message box for testing.
    public sealed class GameKZMgr : IIKZMgrBehaviourTemplete<GameKZMgr>
    {
        public T.GlobalData GlobalData { get; } = new();

        /// <summary>
        /// The attribute is what lets F find this private function, so it must stay in place.
        /// </summary>
        [StaticMethodAutoGenerate("")]
        static void ChangeFrameState(K.FrameState state) => Instance!.GlobalData.SetFrameState(state);

        [StaticMethodAutoGenerate("")]
        static void IncreareCurrentFrame() => Instance!.GlobalData.SetCurrentFrame(Instance.GlobalData.CurrentFrame + 1);

        protected override void KZ_Update()
        {
            F.IncreareCurrentFrame();
            // The key is looked at only while a GameStarter exists, so the game without one never
            // opens this box.
            if (GameStarter.IsRunning && Input.WentDown(Engine.Key.A))
                Window.Form.F.MessageBox(
                    "message", "title", Window.Form.K.MessageBoxButtons.YesCancel, static () => Dev.Log("yes button test"));
        }

        /// <summary>
        /// Takes this manager out of the event bus, which would otherwise keep a reference to it
        /// and go on calling its handlers.
        /// </summary>
        protected override void OnDestroy() => OnDestoryLister();
        protected override void KZ_Awake() { }
        protected override void KZ_Start() { }
        protected override void KZ_Validate() { }
        protected override void KZ_OnEventRegiste() { }
        protected override void KZ_MakeEditorInitState() { }
    }
}
