/*
 * Passes typed reads and writes straight to Prefs and keeps no state of its own, so separate
 * instances see the same values.
 */
namespace Lyr;

/// <summary>The preference store, with booleans kept as the integers 1 and 0.</summary>
public sealed class SaveManager
{
    public void SetInt(string key, int value) => Prefs.SetInt(key, value);

    public void SetFloat(string key, float value) => Prefs.SetFloat(key, value);

    public void SetString(string key, string value) => Prefs.SetText(key, value);

    public void SetBool(string key, bool value) => Prefs.SetInt(key, value ? 1 : 0);

    public int GetInt(string key, int defaultValue) => Prefs.GetInt(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Prefs.GetFloat(key, defaultValue);

    public string GetString(string key, string defaultValue) => Prefs.GetText(key, defaultValue);

    /// <summary>
    /// The default takes the same route as a stored value: true becomes 1, and 1 != 0 gives true. A
    /// stored 2 reads as true as well.
    /// </summary>
    public bool GetBool(string key, bool defaultValue) => Prefs.GetInt(key, defaultValue ? 1 : 0) != 0;

    public bool HasKey(string key) => Prefs.Has(key);

    public void DeleteKey(string key) => Prefs.Delete(key);

    /// <summary>
    /// Also clears what others wrote through Prefs, such as the level and balances of
    /// CachedConstants.
    /// </summary>
    public void ClearSaveData()
    {
        Prefs.DeleteAll();
        Log.Print("Deleted All Playerprefs Keys");
    }
}
