/*
 * Measures how long named sections take, and holds trace events. With SimpleProfile, a caller runs
 * Start and End, or EndAndStart between neighbouring sections, and reads the report with ToText.
 * Apart from that, ProfileKZMgr keeps a list of Info events in its GlobalData.
 */
using System.Text;
using KZ.Colors;

namespace KZ.Profile.T
{
    /// An event in the format of trace viewers.
    public sealed class Info
    {
        public string? cat;
        public int pid, tid, ts;
        public string? ph, name;
        public Dictionary<string, string>? args;
    }

    public sealed class GlobalData
    {
        public List<Info> Infos { get; } = [];
        public void AddInfo(Info item) => Infos.Add(item);
    }
}

namespace KZ.Profile
{
    public static class F
    {
        public static void Begin(string category, string traceName) { }
        public static void End(string category, string traceName) { }
    }

    public sealed class ProfileKZMgr : OrvoShare.KZBehaviour_None<ProfileKZMgr>
    {
        public T.GlobalData GlobalData { get; } = new();
        protected override void KZ_OnEventRegiste() { }
    }

    /// Measures the consecutive sections of a longer task.
    public sealed class SimpleProfile
    {
        readonly StringBuilder _record = new();
        DateTime _startTime;
        TimeSpan _totalSpan;
        /// <summary>
        /// Empty while no section is open, so a section needs a name that is not empty.
        /// </summary>
        string _lastestName = "";

        /// Does nothing if a section is still open.
        public void Start(string name)
        {
            if (_lastestName == "") (_lastestName, _startTime) = (name, DateTime.UtcNow);
        }

        public void End()
        {
            if (_lastestName == "") return;
            var span = DateTime.UtcNow - _startTime;
            // Only closed sections count: 2 seconds, a gap of 1 and then 3 seconds make 5.
            _totalSpan += span;
            Write(_lastestName, span);
            _lastestName = "";
        }

        public void EndAndStart(string name)
        {
            End();
            Start(name);
        }

        public string ToText()
        {
            // The total goes into the record itself, so call this once, after the last End.
            Write("총 소요 시간", _totalSpan);
            return _record.ToString();
        }

        void Write(string name, TimeSpan span) => _record.Append($"{name} = {span.ToString().Green()}\n");
    }
}
