# Structs and field tables of the records in schema/, one header and source file for each schema file. Their folder is
# on the include path; ${generated} lists them.
set(output ${CMAKE_BINARY_DIR}/generated)
file(GLOB tools CONFIGURE_DEPENDS tools/generate/*.py)
function(generate_records folder namespace)
  file(GLOB schema CONFIGURE_DEPENDS schema/${folder}/*.txt)
  set(files)
  foreach(family IN LISTS schema ITEMS All)
    cmake_path(GET family STEM name)
    list(APPEND files ${output}/${folder}/${name}.h ${output}/${folder}/${name}.cpp)
  endforeach()
  add_custom_command(
    OUTPUT ${files}
    COMMAND python3 -B tools/generate/records.py schema/${folder} ${namespace} ${output}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    DEPENDS ${schema} ${tools}
    COMMENT "Generating the records of schema/${folder}"
    VERBATIM)
  set(generated ${generated} ${files} PARENT_SCOPE)
endfunction()
generate_records(protocol net)
include_directories(${output})
