/*
 * Checks that StoredJson.Read gives the same result as the general Json reader. The first test
 * finds the concrete state types by reflection, fills an instance through Filled, writes it, reads
 * it back and writes it again. The second feeds both readers text whose values have unexpected
 * types. Results are compared as written JSON, so the records need no equality of their own.
 */
using System.Collections;
using Lyr.Data.Saving;

namespace Quillon.Tests;

public class StoredJsonTests
{
    [Fact]
    public void Every_kind_of_state_comes_back_with_all_its_members()
    {
        // A new subclass of UserBaseState is covered without a change here. The Contains check
        // below keeps an empty list from letting the loop pass with nothing tested.
        var kinds = typeof(UserBaseState).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UserBaseState))).ToList();
        Assert.Contains(typeof(SongsCollectionState), kinds);
        foreach (var kind in kinds)
        {
            string text = Json.Write(Filled(kind, depth: 0));
            object? read = typeof(StoredJson).GetMethod(nameof(StoredJson.Read))!.MakeGenericMethod(kind).Invoke(null, [text]);
            Assert.Equal(text, Json.Write(read));
        }
    }

    [Theory]
    [InlineData("""{"tileGap":["NaN",1e-7,3],"maxScore":"12","gone":{"a":[1]}}""")]
    [InlineData("""{"songName":7,"attributes":[null,{}],"starsScoreMap":null}""")]
    public void What_another_version_wrote_reads_as_it_does_with_the_general_reader(string text) =>
        Assert.Equal(Json.Write(Json.Read<SongMetaDetails>(text)), Json.Write(StoredJson.Read<SongMetaDetails>(text)));

    /// <summary>A value in which nothing has its default, down to a depth at which records that hold themselves end.</summary>
    static object? Filled(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "\"Für\" ਅ 2031-03-02T00:00:00Z";
        if (type.IsEnum) return Enum.ToObject(type, 1);
        // Converting 1.1 gives 1 for an int, true for a bool and 1.1 for a float. A long gets its
        // largest value instead, which shows whether a reader loses digits by going through a
        // double.
        if (type.IsPrimitive) return Convert.ChangeType(type == typeof(long) ? long.MaxValue : (object)1.1, type);
        if (depth > 9 && !type.IsValueType) return null;

        var inner = type.IsArray ? [type.GetElementType()!] : type.GenericTypeArguments;
        // The last type argument is the element of a list or the value of a dictionary; a
        // dictionary's key is filled separately from the first.
        object? item = inner is [.., var last] ? Filled(last, depth + 1) : null;
        object value = type.IsArray ? Array.CreateInstance(inner[0], item is null ? 0 : 1) : Activator.CreateInstance(type)!;
        if (value is Array { Length: 1 } array) array.SetValue(item, 0);
        else if (value is IList { IsFixedSize: false } list && item is not null) list.Add(item);
        else if (value is IDictionary map && item is not null) map[Filled(inner[0], depth + 1)!] = item;
        else foreach (var field in type.GetFields().Where(field => !field.IsStatic))
            field.SetValue(value, Filled(field.FieldType, depth + 1));
        return value;
    }
}
