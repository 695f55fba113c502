using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>
/// Adds the account to links to the support page. Only a hash of the token is included, by which the backend can find it.
/// </summary>
public sealed class VelqorSupportInfoProvider(UserService userService) : ISupportInfoProvider
{
    public void AppendSupportArgs(IDictionary<string, string> arguments)
    {
        if (userService.CurrentUser is not { } user) return;
        arguments["currentid"] = user.VelqorID.ToString(CultureInfo.InvariantCulture);
        if (user.PrimaryAuthService is not { } login) return;
        arguments["type"] = login.Type ?? "";
        arguments["hashedid"] = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(login.Token ?? "")));
    }
}
