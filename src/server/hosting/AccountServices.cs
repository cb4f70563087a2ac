using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>
/// Stands in for the two account services: it keeps who has an account at which of them. Whoever reaches this server may choose
/// any of them, as somebody at a device chooses among the accounts on it.
/// </summary>
sealed class AccountServices(Database database)
{
    const int Most = 50, MostRecords = 200, LongestName = 100;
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

    /// <summary>The best of each board first, then the achievements; null when there is no such service.</summary>
    public List<NetworkRecord>? RecordsAt(string service) => !IsKnown(service) ? null : database.Transaction(() =>
        database.Rows($"""
            SELECT kind, records.name, value, id, accounts.name FROM records JOIN accounts ON id = account
            WHERE service = {service} ORDER BY kind, records.name, value DESC LIMIT {MostRecords}
            """, row => new NetworkRecord
        {
            kind = (NetworkRecordKind)row.GetInt32(0),
            name = row.GetString(1),
            value = row.GetInt64(2),
            owner = new() { id = row.GetString(3), name = row.GetString(4) },
        }));

    /// <summary>Of the scores on a board an account keeps its best; what it does for an achievement adds up.</summary>
    public bool Keep(string service, NetworkRecord record) =>
        Enum.IsDefined(record.kind) && record is { name.Length: > 0 and <= LongestName, value: >= 0, owner.id: { } owner }
        && database.Transaction(() => database.Run($"""
            INSERT INTO records (account, kind, name, value)
            SELECT id, {(int)record.kind}, {record.name}, {record.value} FROM accounts
            WHERE id = {owner} AND service = {service}
            ON CONFLICT (account, kind, name) DO UPDATE
            SET value = CASE kind WHEN 0 THEN max(value, excluded.value) ELSE min(100, value + excluded.value) END
            """)) > 0;

    static bool IsKnown(string service) => Names.Split(", ").Contains(service);
}
