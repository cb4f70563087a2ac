using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>
/// Stands in for the two account services: it keeps who has an account at which of them. Whoever reaches this server may choose
/// any of them, as somebody at a device chooses among the accounts on it.
/// </summary>
sealed class AccountServices(Database database)
{
    public const string Path = "/accounts/";

    const int Most = 50;
    const string Names = "facebook, google";

    /// <summary>The newest first; null when there is no such service.</summary>
    public List<NetworkAccount>? AccountsAt(string service) => !IsKnown(service) ? null : database.Transaction(() =>
        database.Rows($"SELECT id, name, email FROM accounts WHERE service = {service} ORDER BY number DESC LIMIT {Most}",
            row => new NetworkAccount { id = row.GetString(0), name = row.GetString(1), email = row.GetString(2) }));

    public NetworkAccount? Open(string service, string? name)
    {
        if (!IsKnown(service) || Profiles.Tidy(name) is not { } tidy) return null;
        return database.Transaction(() =>
        {
            // The address only tells two of one name apart: no mail is ever sent.
            long number = 1 + database.Number($"SELECT max(number) FROM accounts");
            string letters = string.Concat(tidy.Where(char.IsAsciiLetterOrDigit)).ToLowerInvariant();
            var account = new NetworkAccount
            {
                id = RandomNumberGenerator.GetString(Accounts.IdSigns, Accounts.IdLength),
                name = tidy,
                email = $"{letters}{number}@quillon.invalid",
            };
            database.Run($"""
                INSERT INTO accounts (number, service, id, name, email)
                VALUES ({number}, {service}, {account.id}, {account.name}, {account.email})
                """);
            return account;
        });
    }

    static bool IsKnown(string service) => Names.Split(", ").Contains(service);
}
