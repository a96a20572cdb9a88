/*
 * Keeps a stack of the hooks that are running and turns it into text for messages. Creating a
 * Scope pushes it and disposing it pops one entry, so scopes must close in reverse order, as
 * nested using statements do.
 */
using System.Text;

namespace KZ.Client.K
{
    public enum ScopeKind
    {
        None,
        UIGroup_Update, UIGroup_Start,
        Orvo_Awake, Orvo_Start, Orvo_FixedUpdate, Orvo_Update, Orvo_OnGUI, Orvo_LateUpdate, Orvo_Validate,
        EventNotify,
        End,
    }
}

namespace KZ.Client.T
{
    /// Registers a running hook until it is disposed, so that messages can name it.
    public sealed class Scope : IDisposable
    {
        public static readonly Stack<Scope> NormalStack = new();

        public K.ScopeKind Kind { get; set; }
        public object? Data { get; }

        public Scope(K.ScopeKind kind, object? data)
        {
            (Kind, Data) = (kind, data);
            NormalStack.Push(this);
        }

        /// <summary>
        /// This removes whichever scope is on top, without checking that it is this one.
        /// </summary>
        public void Dispose() => NormalStack.Pop();
    }
}

namespace KZ.Client
{
    public static partial class Act
    {
        /// The running hooks, the innermost first.
        public static string StackText
        {
            get
            {
                var text = new StringBuilder();
                var dashes = 2;
                foreach (var scope in T.Scope.NormalStack)
                {
                    // A stack is enumerated from its top: the innermost hook gets two dashes, its
                    // caller four, the next six.
                    text.Append('\n').Append('-', dashes).Append($"{scope.Data}({scope.Kind})");
                    dashes += 2;
                }
                return text.ToString();
            }
        }
    }
}
