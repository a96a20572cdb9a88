/*
 * Keeps a list with one entry for each measurement. Begin adds an entry and returns its id, which
 * End needs later to set the end time and the duration; EndByName does without the id.
 */
namespace Dq;

/// Measures the time between Begin and End, for developers.
public static class Prorile
{
    public sealed class ProfileData
    {
        /// <summary>
        /// Counts from 1 and equals the place in the list plus one, which holds as long as no entry
        /// is removed.
        /// </summary>
        public int UniqueId;
        public string Name = "";
        /// <summary>
        /// An EndTime equal to C.Time.BeginTime marks a measurement that still runs.
        /// </summary>
        public DateTime BeginTime = C.Time.BeginTime, EndTime = C.Time.BeginTime;
        public TimeSpan TimeSpan;
    }

    static readonly List<ProfileData> ProfileDatas = [];

    public static int Begin(string name)
    {
        ProfileDatas.Add(new() { UniqueId = ProfileDatas.Count + 1, Name = name, BeginTime = DateTime.Now });
        return ProfileDatas.Count;
    }

    /// Returns the id, or -1 if it is unknown.
    public static int End(int uniqueId) => End(Get(uniqueId));
    /// <summary>
    /// Ends the oldest running entry of that name, so with two open ones a second call ends the
    /// later one.
    /// </summary>
    public static int EndByName(string name) => End(ProfileDatas.Find(data => data.Name == name && data.EndTime == C.Time.BeginTime));

    public static ProfileData? Get(int uniqueId) => ProfileDatas.Find(data => data.UniqueId == uniqueId);
    /// <summary>
    /// Returns the oldest entry of that name, even if it has ended.
    /// </summary>
    public static ProfileData? GetByName(string name) => ProfileDatas.Find(data => data.Name == name);
    /// <summary>
    /// Hands out the list itself, so changes by the caller change the ids of later entries.
    /// </summary>
    public static List<ProfileData> GetAll() => ProfileDatas;

    static int End(ProfileData? data)
    {
        if (data == null) return -1;
        // A second End with the same id moves the end time and lengthens the duration.
        data.EndTime = DateTime.Now;
        data.TimeSpan = data.EndTime - data.BeginTime;
        return data.UniqueId;
    }
}
