/*
 * Seals Act_AutoGen as Act, and exposes FindTextByKey as GetString.
 */
namespace KZ.Admin
{
    public sealed class Act : Act_AutoGen;
}

namespace KZ.Admin.T
{
    partial class AdminUser
    {
        public string GetString(string key) => FindTextByKey(key);
    }
}
