/*
 * Checks that an AdminUser can be read and filled by member name while its password stays out of
 * reach in both directions. GetString returns values as text, and SetByJson copies the members
 * that it knows.
 */
using System.Text.Json.Nodes;
using KZ.Admin.K;
using KZ.Admin.T;
using Xunit;

namespace Checks;

public class AdminChecks
{
    [Fact]
    public void All_members_except_the_password_are_accessible_by_name()
    {
        AdminUser user = new() { Password = "secret" };
        Assert.Equal(
            ("False", "None", "", "", ""),
            (user.GetString("CanAdminUserEdit"), user.GetString("CertificationDepartment"), user.GetString("NickName"),
                user.GetString("nickName"), user.GetString("Password")));
        // "Password" must be ignored although it is a member, and "Else" because it is none. The
        // number 2 becomes Google.
        user.SetByJson((JsonObject)JsonNode.Parse("""
            { "NickName": "Pirel", "CanAdminUserEdit": true, "CertificationDepartment": 2, "Password": "guessed", "Else": 1 }
            """)!);
        Assert.Equal(
            ("Pirel", "True", "Google", "secret"),
            (user.GetString("NickName"), user.GetString("CanAdminUserEdit"), $"{user.CertificationDepartment}", user.Password));
        Assert.Equal((3, 4), ((int)CertificationDepartment.Naver, (int)CertificationDepartment.End));
    }
}
